/*
 * Lets the member choose how to pay the club's fee, and starts the payment. The wallet pays from
 * this page through `pay`, and the page closes once the fee is paid. Card and internet banking
 * lead to a web page instead, whose address is made from the wallet's base address, its token and
 * the route's parameters.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { text } from '@/api/read';
import { baseUrl } from '@/api/urls';
import { Button } from '@/components/organism/Button';
import { Checkbox } from '@/components/organism/Checkbox';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { clubFee } from '@/components/organism/wallet/payments/clubFee';
import { pay } from '@/components/organism/wallet/payments/pay';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { store } from '@/store/store';
import { ClubPage } from './ClubPage';
import { feePage } from './clubForm';

/**
 * The keys are the values that `method` can take, and `next` compares with “wallet” by name. Their
 * order here is the order on the screen.
 */
const methods = { card: 'Credit Card', internet: 'Internet Banking', wallet: 'eWallet' };

/** Pays the car club's fee by card, bank or wallet. */
export function MemberShipPaymentOptions({ route }: ScreenProps<'MemberShipPaymentOptions'>) {
  const page = usePage();
  const { themeColor } = useEdition();
  // The first choice has to be a key of `methods`, or no radio button would be marked.
  const [method, choose] = useState('card');
  const [autoRenew, setAutoRenew] = useState(true);
  const { isBusy, busy } = useBusy();

  const fromWallet = async () => {
    const end = await pay(clubFee);
    if (end.is === 'refused') void alert('Error', end.text);
    // Any end but “paid” keeps the page open, so the member can try again or choose another
    // method. Only a refusal is explained here.
    if (end.is !== 'paid') return;
    // The message isn't awaited, so the page closes without waiting for the member to dismiss it.
    page.close();
    void alert('Success', 'Payment successful.');
  };
  const next = () => {
    // Only the wallet payment runs under `busy`, which the button shows while it lasts. The other
    // methods leave the page at once.
    if (method === 'wallet') return void busy(fromWallet);
    // The token is read when the button is pressed, not when the page is drawn, so it is the one
    // that the store holds at that moment.
    const token = text(store.getState().userData.walletAccessToken);
    const url = feePage(baseUrl.wallet, token, route.params);
    page.replace('WebViewPayment', { url, title: 'Payment', marketPlace: false });
  };

  return (
    <ClubPage>
      <Text style={styles.fee}>Membership Fee Rp 1</Text>
      <Text style={styles.text}>Please select payment method:</Text>
      <View role="radiogroup" style={styles.methods}>
        {Object.entries(methods).map(([name, label]) => (
          <Pressable
            key={name}
            role="radio"
            aria-label={label}
            aria-checked={name === method}
            onPress={() => choose(name)}
            style={({ pressed }) => [styles.method, pressed && styles.pressed]}
          >
            <Icon
              name={name === method ? 'radiobox-marked' : 'radiobox-blank'}
              color={name === method ? themeColor : color.muted}
            />
            <Text style={styles.text}>{label}</Text>
          </Pressable>
        ))}
      </View>
      <Checkbox label="Click to auto renew this membership." checked={autoRenew} onChange={setAutoRenew}>
        <Text style={styles.text}>Click to auto renew this membership.</Text>
      </Checkbox>
      <Button title="Next" busy={isBusy} onPress={next} />
    </ClubPage>
  );
}

const styles = StyleSheet.create({
  fee: { ...type.heading, color: color.text },
  text: { ...type.body, color: color.text },
  methods: { borderTopWidth: 1, borderTopColor: color.line },
  method: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    borderBottomWidth: 1,
    borderBottomColor: color.line,
  },
  pressed: { backgroundColor: color.ground },
});
