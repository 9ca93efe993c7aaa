import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { closePage, type ScreenProps } from '@/navigation/go';
import { useText } from '@/translations/useText';

/** The shop has its money. */
export function QRSuccess(page: ScreenProps<'QRSuccess'>) {
  const t = useText('app');
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <IconButton icon="close" label={t('close')} onPress={() => closePage(page)} />
      <View style={styles.middle}>
        <Image source={require('@/resource/images/success.png')} style={styles.picture} alt="" />
        <Text role="heading" style={styles.title}>
          Transaksi Berhasil
        </Text>
        <View>
          <Text style={styles.text}>Selamat...Anda telah menyelesaikan</Text>
          <Text style={styles.text}>transaksi di merchant kami</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.l },
  picture: { width: 200, height: 200 },
  title: { ...type.title, color: color.success },
  text: { ...type.body, fontWeight: '700', color: color.muted, textAlign: 'center' },
});
