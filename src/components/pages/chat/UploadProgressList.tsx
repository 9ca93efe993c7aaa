/*
 * Draws a live list of one room's uploads, floating over the messages. Each row is derived from
 * its database record: a running upload has a progress bar, a failed one has a text button to send
 * it again, and both can be closed. The buttons only call `ChatService`; a row changes or goes
 * when the live query delivers other records.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { ChatService } from '@/chat/ChatService';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { useLate } from '@/components/organism/useLate';
import { useEdition } from '@/config/edition';
import { color, pressedLine, space, type } from '@/config/theme';
import type { UploadRecord } from '@/database/tables';
import { useLiveQuery } from '@/database/useLiveQuery';
import { inSentence } from '@/translations/inSentence';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { words } from './words';

/** The files on their way into a room, over the top of its messages. */
export function UploadProgressList({ rid }: { rid: string }) {
  // Covers both a query without a result yet and a room without uploads. The list then takes no
  // room at all, so it can't catch presses meant for the messages beneath.
  const uploads = useLiveQuery('uploads', { where: { rid } });
  if (!uploads?.length) return null;
  return (
    <ScrollView style={styles.list} contentContainerStyle={styles.content}>
      {uploads.map(upload => (
        <Upload key={upload.id} upload={upload} />
      ))}
    </ScrollView>
  );
}

/**
 * Shows one of three states: running, failed, or unclear. An unclear upload has an error too, but
 * `sentAfter` is set, so it gets the neutral icon and colour and words that don't claim a failure.
 */
function Upload({ upload }: { upload: UploadRecord }) {
  const t = useText('app');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const { name, error, progress, sentAfter } = upload;
  const isLate = useLate(true);
  /** The file may have arrived after all. If it is sent again, it is still there only once. */
  const isUnclear = error && sentAfter !== null;
  // An upload without an error stays hidden until `isLate` is true, while an error shows at once.
  // This return has to stay below the hooks, which must run in the same order at each drawing.
  if (!error && !isLate) return null;
  return (
    <View role="group" aria-label={name ?? ''} style={styles.row}>
      <Icon
        name={error && !isUnclear ? 'alert-outline' : 'attachment'}
        size={22}
        color={error && !isUnclear ? color.danger : color.muted}
      />
      <View style={styles.texts}>
        <Text numberOfLines={2} aria-live="polite" style={styles.text}>
          {isUnclear
            ? w('mayHaveArrived', { name: inSentence(name ?? '') })
            : error
              ? `Error uploading ${name}`
              : `Uploading ${name}`}
        </Text>
        {error && (
          <Text
            role="button"
            onPress={() => void ChatService.resendFile(upload)}
            style={[styles.again, { color: themeColor }]}
          >
            {isUnclear ? w('sendAgain') : t('tryAgain')}
          </Text>
        )}
      </View>
      <IconButton
        icon="close"
        label={w(error ? 'dropUpload' : 'cancelUpload')}
        color={color.muted}
        onPress={() => void ChatService.cancelUpload(upload)}
      />
      {!error && (
        <View
          role="progressbar"
          aria-valuenow={progress}
          aria-label={name ?? ''}
          style={[styles.bar, { width: `${progress}%`, backgroundColor: themeColor }]}
        />
      )}
    </View>
  );
}

/**
 * The height of 246 fits four rows of the least height with their gaps: 4 × 54 + 3 × 10. Further
 * rows are reached by scrolling. The bar is placed against the lower edge of its row, so a
 * progress of 40 covers 40% of the row's width.
 */
const styles = StyleSheet.create({
  list: { position: 'absolute', top: 0, left: 0, right: 0, maxHeight: 246 },
  content: { gap: 10 },
  row: {
    minHeight: 54,
    paddingVertical: space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingLeft: space.l,
    backgroundColor: color.surface,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.18)',
  },
  texts: { flex: 1 },
  text: { ...type.label, color: color.text },
  again: { ...type.label, fontWeight: '600', ...pressedLine },
  bar: { position: 'absolute', left: 0, bottom: 0, height: 3 },
});
