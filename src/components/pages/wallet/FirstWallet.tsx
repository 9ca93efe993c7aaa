/*
 * Shows the wallet to users who are logged in and a prompt to the others. The wallet has a balance
 * card on top and one of four sections below, chosen with the buttons between them. The balance is
 * read again when the user refreshes the page, or when the refreshBalance flag in the store turns
 * true, which lets a reading be asked for without a reference to this page.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { RefreshScroll } from '@/components/Layout/RefreshScroll';
import { Button } from '@/components/organism/Button';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { Text } from '@/components/organism/Text';
import { grouped } from '@/components/organism/wallet/grouped';
import { UnclearPayments } from '@/components/organism/wallet/payments/UnclearPayments';
import { useBalance } from '@/components/organism/wallet/useBalance';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useAppDispatch, useAppSelector } from '@/store/store';
import { refreshBalance } from '@/store/user';
import { useText } from '@/translations/useText';
import { MoneyRequests } from './requests/MoneyRequests';
import { RequestMoney } from './send/RequestMoney';
import { SendMoney } from './send/SendMoney';

/** The wallet's first form: what is in it, and the ways to send money and to ask for it. */
export function FirstWallet() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  return isLoggedIn ? <Wallet /> : <LoginRequiredPrompt />;
}

/**
 * These elements are made once, but a section is mounted only while it is chosen. Changing to
 * another component drops the state of the old one. The two MoneyRequests are the same component
 * in the same place, so between them React keeps the instance and changes only its "of".
 */
const sections = {
  sendMoney: <SendMoney />,
  requestMoney: <RequestMoney />,
  receivedRequests: <MoneyRequests of="received" />,
  sentRequests: <MoneyRequests of="sent" />,
};
/**
 * Sets the order of the buttons. Each name is a key of sections and of the translations at once,
 * so a new section needs an entry in all three.
 */
const names = ['sendMoney', 'requestMoney', 'receivedRequests', 'sentRequests'] as const;

function Wallet() {
  const t = useText('app');
  const wallet = useText('wallHomeScreen');
  const { inkColor } = useEdition();
  const { balance, isBusy, refresh } = useBalance();
  const [section, setSection] = useState<keyof typeof sections>('sendMoney');
  const dispatch = useAppDispatch();
  const isOld = useAppSelector(state => state.userData.refreshBalance);
  // As an effect event it calls the latest refresh without being a dependency of the effect, which
  // therefore runs for the flag alone.
  const renew = useEffectEvent(() => {
    // The flag is cleared with each reading. If it stayed true, the next request would change
    // nothing in the store and the effect wouldn't run.
    dispatch(refreshBalance(false));
    refresh();
  });
  // Runs on mounting too, so a flag that was set while the wallet wasn't open is honoured when it
  // opens.
  useEffect(() => {
    if (isOld) renew();
  }, [isOld]);

  return (
    <RefreshScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page} onRefresh={refresh}>
      <View style={[styles.card, { backgroundColor: inkColor }]}>
        <View style={styles.line}>
          <Text style={styles.caption}>{t('balance')}</Text>
          {isBusy && <ActivityIndicator size="small" color={color.white} />}
        </View>
        <Text style={styles.balance}>Rp {grouped(balance)}</Text>
      </View>
      <UnclearPayments />
      <View style={styles.ways}>
        {names.map(name => (
          <Button
            key={name}
            isSmall
            title={wallet(name)}
            look={name === section ? 'filled' : 'outlined'}
            onPress={() => setSection(name)}
          />
        ))}
      </View>
      {sections[section]}
    </RefreshScroll>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: space.l },
  card: { margin: space.m, padding: space.l, borderRadius: radius.l },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 20 },
  caption: { ...type.label, color: color.white },
  balance: { fontSize: 28, lineHeight: 36, fontWeight: '700', color: color.white },
  ways: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, paddingHorizontal: space.m },
});
