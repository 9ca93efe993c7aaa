import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { ProgressBar } from '@/components/organism/ProgressBar';
import { useLate } from '@/components/organism/useLate';
import { space } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import type { Sending } from './useSending';
import { words } from './words';

type Props = {
  sending: Sending;
  /** Says what is being done. */
  text: string;
};

/** The progress of something that is being sent, with a button to cancel it. */
export function SendingBar({ sending: { part, isCancelled, cancel }, text }: Props) {
  const t = useText('app');
  const w = useWords(words);
  // Otherwise the page would jump down and up again.
  if (!useLate(true)) return null;
  return (
    <View style={styles.box}>
      <ProgressBar part={part} text={text} said={isCancelled ? w('cancelling') : text} />
      <Button isSmall title={t('cancel')} look="text" disabled={isCancelled} onPress={cancel} />
    </View>
  );
}

const styles = StyleSheet.create({ box: { gap: space.s, padding: space.l } });
