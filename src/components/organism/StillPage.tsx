/*
 * Fills the page with a centred heading, a button to try again and, only where `onBack` is given,
 * a second button to go back. It keeps no state and does nothing by itself on a retry: both
 * presses go straight to the caller's functions.
 */
import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Button } from './Button';
import { Text } from './Text';

type Props = { title?: string; onRetry: () => void; onBack?: () => void };

/** The page for when nothing else can be drawn. */
export function StillPage({ title = 'Oops!!! Something went wrong..', onRetry, onBack }: Props) {
  const t = useText('app');
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Button title={t('tryAgain')} onPress={onRetry} />
      {onBack && <Button title={t('goBack')} look="text" onPress={onBack} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xl, padding: space.xl },
  title: { ...type.heading, color: color.text, textAlign: 'center' },
});
