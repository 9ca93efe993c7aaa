import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { HelpNote } from '@/components/organism/wallet/HelpNote';
import { color, space, type } from '@/config/theme';

/** Says that the bank has the money. */
export function BankTransferSuccess() {
  return (
    <View style={styles.page}>
      <View style={styles.top}>
        <Text role="heading" style={styles.title}>
          Transfer sukses
        </Text>
        <View>
          <Text style={styles.text}>Saldo kamu berhasil ditransfer. Tingkatkan</Text>
          <Text style={styles.text}>activitas transaksi kamu di OVRA</Text>
        </View>
      </View>
      <HelpNote verb="Hunbungi" ways={['email-outline', 'phone-outline', 'message-outline']} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'space-between', padding: space.xl, backgroundColor: color.surface },
  top: { alignItems: 'center', gap: space.m, paddingTop: space.xl },
  title: { fontSize: 28, lineHeight: 36, fontWeight: '700', color: color.text },
  text: { ...type.body, color: color.muted, textAlign: 'center' },
});
