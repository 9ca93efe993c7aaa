import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Button } from './Button';
import { Text } from './Text';

/** Stands in for a coloured page that couldn't load. */
export function LoadFailure({ onRetry }: { onRetry: () => void }) {
  const t = useText('novaren');
  return (
    <View style={styles.failure}>
      <Text style={styles.text}>{t('error')}</Text>
      <Button title={t('retry')} look="outlined" tint={color.white} onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l },
  text: { ...type.heading, color: color.white },
});
