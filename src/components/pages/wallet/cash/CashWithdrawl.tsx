/*
 * Lets upgraded accounts open a page that generates a token, and shows the others a notice in the
 * same place. The button runs generate through busy, which asks tokenPage for an address and opens
 * it in the web view. The token itself doesn't pass through this code, only the address of its
 * page does. isBusy drives the loading sign over the page.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Image } from '@/components/organism/Image';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { tokenPage } from '@/components/organism/wallet/pageFromWallet';
import { shops } from '@/components/organism/wallet/shops';
import { color, space, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { SectionPage } from '../SectionPage';
import { UpgradeInProgressNotice } from './UpgradeInProgressNotice';

/** A code with which upgraded accounts pay and get cash at the provider's partners. */
export function CashWithdrawl() {
  // Only 'P' counts as upgraded. Every other value, also a missing one, leads to the notice.
  const isUpgraded = useAppSelector(state => state.userData.userType === 'P');
  return <SectionPage>{isUpgraded ? <Token /> : <UpgradeInProgressNotice />}</SectionPage>;
}

function Token() {
  const t = useText('cashWithDrawlScreen');
  const { isBusy, busy } = useBusy();
  const page = usePage();
  // Handed to busy as a function instead of being called by the button, so that isBusy can cover
  // the wait for the address.
  const generate = async () => {
    const url = await tokenPage();
    // Without an address the user stays on this page, and the button can be pressed again.
    if (url) page.open('WebViewScreen', { url, title: 'Generate Token' });
  };
  // One element for both places in the text. The translations are separate pieces around it, so
  // the position of the bold word is the same in every language.
  const token = <Text style={styles.bold}>Token</Text>;
  return (
    <View style={styles.card}>
      <Image source={require('@/resource/images/withdraw.png')} style={styles.picture} alt="" />
      <Text style={styles.text}>
        {t('youNeed')} {token} {t('forTransition')} {'\n\n'}
        {token} {t('info')}
      </Text>
      <View style={styles.partners}>
        {Object.entries(shops).map(([name, logo]) => (
          <View key={name} style={styles.partner}>
            <Image source={logo} style={styles.logo} resizeMode="contain" alt="" />
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </View>
      <Text style={styles.note}> {t('partner')}</Text>
      <Button title="GENERATE TOKEN" onPress={() => void busy(generate)} />
      <ModaLoading isVisible={isBusy} desc="loading..." />
    </View>
  );
}

/**
 * The card fills narrow screens, and on wider ones it stops at 480 and stays in the middle.
 */
const styles = StyleSheet.create({
  card: { width: '100%', maxWidth: 480, alignSelf: 'center', gap: space.l, padding: space.xl },
  picture: { width: 80, height: 80, alignSelf: 'center' },
  text: { ...type.body, color: color.text, textAlign: 'center' },
  bold: { fontWeight: 'bold' },
  partners: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: space.m },
  partner: { width: 72, alignItems: 'center', gap: space.xs },
  logo: { width: 60, height: 40 },
  name: { ...type.small, color: color.text },
  note: { ...type.label, color: color.muted, textAlign: 'center' },
});
