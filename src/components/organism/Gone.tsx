/*
 * Fills the place with a message and a button to go back. Where the button leads is up to
 * `onLeave`; only its label is set here.
 */
import { StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Button } from './Button';
import { Text } from './Text';

/** Shown in place of something that its service doesn't have any more. */
export function Gone({ children, onLeave }: { children: string; onLeave: () => void }) {
  const t = useText('app');
  return (
    <View style={styles.gone}>
      <Text role="status" style={styles.text}>
        {children}
      </Text>
      <Button title={t('goBack')} look="outlined" onPress={onLeave} />
    </View>
  );
}

const styles = StyleSheet.create({
  gone: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.xl },
  text: { ...type.heading, color: color.text, textAlign: 'center' },
});
