import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { useBalance } from '@/components/organism/wallet/useBalance';
import { color, radius, space, type } from '@/config/theme';

/** The balance as the wallet told it last, asked for again with each payment. */
export function OwnBalance() {
  const { balance } = useBalance();
  return (
    <View style={styles.bar}>
      <Text style={styles.label}>Saldo Anda</Text>
      <Text style={styles.balance}>Rp. {balance}</Text>
    </View>
  );
}

export const BpjsBanner = () => (
  <Image source={require('@/resource/banner/bpjs.webp')} style={styles.banner} alt="BPJS Kesehatan" />
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: space.m,
    borderRadius: radius.m,
    backgroundColor: color.ground,
  },
  label: { ...type.body, color: color.muted },
  balance: { ...type.body, fontWeight: '600', color: color.text },
  banner: { width: '100%', height: 'auto', aspectRatio: 1110 / 650, borderRadius: radius.m },
});
