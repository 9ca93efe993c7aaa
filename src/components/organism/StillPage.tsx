import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Button } from './Button';
import { Text } from './Text';

/** When nothing else can be drawn. */
export function StillPage({ onRetry }: { onRetry: () => void }) {
  const t = useText('app');
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.title}>
        Oops!!! Something went wrong..
      </Text>
      <Button title={t('tryAgain')} onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xl, padding: space.xl },
  title: { ...type.heading, color: color.text, textAlign: 'center' },
});
