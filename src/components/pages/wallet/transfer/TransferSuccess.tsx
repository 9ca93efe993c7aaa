import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { HelpNote } from '@/components/organism/wallet/HelpNote';
import { color, space, type } from '@/config/theme';
import { closePage, type ScreenProps } from '@/navigation/go';
import { useText } from '@/translations/useText';

/** The money is there. */
export function TransferSuccess(page: ScreenProps<'TransferSuccess'>) {
  const t = useText('app');
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom + space.xl }]}>
      <IconButton icon="close" label={t('close')} onPress={() => closePage(page)} />
      <View style={styles.middle}>
        <Image source={require('@/resource/images/success.png')} style={styles.picture} alt="" />
        <Text role="heading" style={styles.title}>
          Transfer Sukses
        </Text>
        <View>
          <Text style={styles.text}>Saldo kamu berhasil ditransfer. Tingkatkan</Text>
          <Text style={styles.text}>aktivitas transaksi kamu di OVRA</Text>
        </View>
      </View>
      <HelpNote verb="hubungi" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: space.m, backgroundColor: color.surface },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.l },
  picture: { width: 200, height: 200 },
  title: { ...type.title, color: color.text },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
});
