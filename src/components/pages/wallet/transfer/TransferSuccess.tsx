import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { closePage, type ScreenProps } from '@/navigation/go';
import { useText } from '@/translations/useText';

const ways = ['phone-outline', 'email-outline', 'message-outline'] as const;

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
      <View>
        <Text style={styles.text}>Butuh bantuan kami?</Text>
        <Text style={styles.text}>hubungi</Text>
      </View>
      <View style={styles.ways}>
        {ways.map(icon => (
          <View key={icon} style={styles.way}>
            <Icon name={icon} color={color.white} />
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: space.m, backgroundColor: color.surface },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.l },
  picture: { width: 200, height: 200 },
  title: { ...type.title, color: color.text },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
  ways: { flexDirection: 'row', justifyContent: 'center', gap: space.l },
  way: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.tomato,
  },
});
