/*
 * Shows one phone number above its label, both taken as they come: the number from the route's
 * parameters, the label from the texts. The page asks no service and keeps no state, so whoever
 * opens it has to pass the number.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { color, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { useText } from '@/translations/useText';

/** Shows the number of a person in the phone book. */
export function DetailUser({ route }: ScreenProps<'DetailUser'>) {
  const t = useText('chatPage');
  return (
    <View style={styles.page}>
      <View style={styles.box}>
        <Text selectable style={styles.number}>
          {route.params.phone}
        </Text>
        <Text style={styles.label}>{t('phoneNumber')}</Text>
      </View>
    </View>
  );
}

/**
 * `type.body` is spread first in `number`, so the bold weight and the colour after it win over its
 * own.
 */
const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 10, backgroundColor: '#cecece' },
  box: { gap: 2, padding: 15, backgroundColor: color.surface },
  number: { ...type.body, fontWeight: 'bold', color: color.text },
  label: { fontSize: 12, lineHeight: 16, color: color.muted },
});
