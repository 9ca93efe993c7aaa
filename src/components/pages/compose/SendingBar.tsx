import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import type { Sending } from './useSending';
import { words } from './words';

type Props = {
  sending: Sending;
  /** What is being done. */
  text: string;
};

/** How far something is that is sent, and the way to end it. */
export function SendingBar({ sending: { part, isCancelled, cancel }, text }: Props) {
  const t = useText('app');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const percent = Math.round(part * 100);
  return (
    <View style={styles.box}>
      <View style={styles.line}>
        <Text aria-live="polite" style={styles.text}>
          {isCancelled ? w('cancelling') : text}
        </Text>
        <Text style={styles.text}>{percent}%</Text>
      </View>
      <View
        role="progressbar"
        aria-label={text}
        aria-valuenow={percent}
        aria-valuemin={0}
        aria-valuemax={100}
        style={styles.track}
      >
        <View style={[styles.done, { width: `${percent}%`, backgroundColor: themeColor }]} />
      </View>
      <Button isSmall title={t('cancel')} look="text" disabled={isCancelled} onPress={cancel} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s, padding: space.l },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  text: { ...type.label, color: color.muted },
  track: { height: 6, overflow: 'hidden', borderRadius: radius.round, backgroundColor: color.line },
  done: { height: '100%' },
});
