import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { useWayBack } from '@/components/organism/useWayBack';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Button } from '../organism/Button';
import { Icon } from '../organism/Icon';

/** Stands in for a page that a user can't use yet, and says so. */
export function NotBuiltScreen() {
  const t = useText('app');
  const goBack = useWayBack();
  const { themeColor } = useEdition();
  return (
    <View style={styles.page}>
      <View style={[styles.mark, { backgroundColor: `${themeColor}1a` }]}>
        <Icon name="hammer-wrench" size={44} color={themeColor} />
      </View>
      <Text role="heading" style={styles.title}>
        {t('notBuiltTitle')}
      </Text>
      <Text style={styles.text}>{t('notBuilt')}</Text>
      {goBack && <Button title={t('goBack')} look="outlined" onPress={goBack} style={styles.button} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl, backgroundColor: color.surface },
  mark: { width: 96, height: 96, borderRadius: 48, alignItems: 'center', justifyContent: 'center' },
  title: { ...type.title, color: color.text, marginTop: space.l },
  text: { ...type.body, color: color.muted, textAlign: 'center', marginTop: space.s, maxWidth: 320 },
  button: { marginTop: space.xl, minWidth: 180 },
});
