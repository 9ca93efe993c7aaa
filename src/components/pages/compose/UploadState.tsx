/*
 * Chooses what to show from two values of an upload: sending while it runs, and end once it is
 * over. A running upload shows its progress, a failed one a message with two ways on, and anything
 * else shows nothing.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { SendingBar } from './SendingBar';
import type { Uploaded } from './uploads';
import type { Sending } from './useSending';
import { words } from './words';

type Props = {
  sending: Sending;
  /**
   * The type of the result is left open, since only the kind of ending and a refusal's text are
   * read here.
   */
  end: Uploaded<unknown> | undefined;
  onRetry: () => void;
  /** Called to go on with the phone's own filters. */
  onPhoneFilters: () => void;
};

/** The progress of photos on their way to the service. If that failed, the ways to go on. */
export function UploadState({ sending, end, onRetry, onPhoneFilters }: Props) {
  const t = useText('app');
  const w = useWords(words);
  // Checked before end, so a retry shows its progress even if end still holds the earlier failure.
  if (sending.isSending) return <SendingBar sending={sending} text={w('uploading')} />;
  if (!end || end.is === 'done') return null;
  return (
    <View style={styles.failure}>
      <Text aria-live="polite" style={styles.text}>
        {(end.is === 'refused' && end.text) || w('notUploaded')}
      </Text>
      <Button title={t('tryAgain')} onPress={onRetry} />
      <Button title={w('phoneFilters')} look="text" onPress={onPhoneFilters} />
    </View>
  );
}

const styles = StyleSheet.create({
  failure: { gap: space.s, padding: space.l },
  text: { ...type.body, color: color.text, textAlign: 'center', marginBottom: space.s },
});
