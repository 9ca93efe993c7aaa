/*
 * Tells that the balance is unread and offers a retry, but asks for nothing itself: the parent
 * passes both the action and whether it is under way. The text is a polite live region, so screen
 * readers tell it without interrupting.
 */
import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { Button } from '../Button';
import { Text } from '../Text';
import { words } from './words';

/** Shown in place of a balance that couldn't be read, with a button to try again. */
export function UnreadBalance({ isBusy, onRetry }: { isBusy: boolean; onRetry: () => void }) {
  const t = useText('app');
  const w = useWords(words);
  return (
    <View style={styles.balance}>
      <Text aria-live="polite" style={styles.text}>
        {w('unread')}
      </Text>
      <Button isSmall look="outlined" title={t('tryAgain')} busy={isBusy} onPress={onRetry} />
    </View>
  );
}

/**
 * `flexShrink` lets the text wrap when it shares a row with a label.
 */
const styles = StyleSheet.create({
  balance: { flexShrink: 1, alignItems: 'flex-start', gap: space.xs },
  text: { ...type.label, color: color.text },
});
