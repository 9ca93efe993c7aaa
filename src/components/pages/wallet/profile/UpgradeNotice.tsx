import { type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native';
import { text } from '@/api/read';
import { Button } from '@/components/organism/Button';
import { Image } from '@/components/organism/Image';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { upgradePage } from '@/components/organism/wallet/pageFromWallet';
import { color, space, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';

type Benefit = [says: string, picture: ImageSourcePropType];

const benefits: Benefit[][] = [
  [
    ['Transfer', require('@/resource/icons/benefitTransfer.png')],
    ['Kirim dana\nke Bank', require('@/resource/icons/benefitBank.png')],
    ['Tarik Tunai', require('@/resource/icons/benefitCash.png')],
  ],
  [
    ['Maks Saldo 10\u00a0Jt', require('@/resource/icons/benefitCash.png')],
    ['Debit Card', require('@/resource/icons/benefitCard.png')],
  ],
];

/** The reasons for completing the profile. The text is the same in every language. */
export function UpgradeNotice() {
  const balance = useAppSelector(state => text(state.userData.balance));
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const upgrade = async () => {
    const url = await upgradePage();
    if (url) page.open('WebViewScreen', { url, title: 'Pengkinian Data Nasabah' });
  };
  return (
    <View style={styles.page}>
      <View style={styles.bar}>
        <Text style={styles.text}>Saldo Anda</Text>
        <Text style={styles.text}>Rp{balance}</Text>
      </View>
      <ScrollView tabIndex={0} contentContainerStyle={styles.content}>
        <Image source={require('@/resource/images/identityCard.png')} style={styles.card} alt="" />
        <Text role="heading" style={styles.title}>
          Maaf
        </Text>
        <View>
          <Text style={styles.line}>Profile Anda belum lengkap</Text>
          <Text style={styles.line}>Lengkapi profil Anda</Text>
          <Text style={styles.line}>Untuk bisa menikmati benefit berikut</Text>
        </View>
        {benefits.map(row => (
          <View key={row[0]?.[0]} style={styles.row}>
            {row.map(([says, picture]) => (
              <View key={says} style={styles.benefit}>
                <Image source={picture} style={styles.picture} alt="" />
                <Text style={styles.says}>{says}</Text>
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
      <Button title="LENGKAPI PROFIL" onPress={() => void busy(upgrade)} style={{ margin: space.l }} />
      <ModaLoading isVisible={isBusy} desc="Loading..." />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { flexDirection: 'row', justifyContent: 'space-between', padding: space.l, backgroundColor: color.ground },
  text: { ...type.body, color: color.text },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.l },
  card: { width: 150, height: 150 },
  title: { ...type.title, color: color.text },
  line: { ...type.body, color: color.muted, textAlign: 'center' },
  row: { flexDirection: 'row', justifyContent: 'center', gap: space.m },
  benefit: { width: 96, alignItems: 'center', gap: space.s },
  picture: { width: 56, height: 56 },
  says: { ...type.label, color: color.text, textAlign: 'center' },
});
