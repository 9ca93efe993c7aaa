/*
 * Lets the user confirm a BPJS bill that `BpjsHome` has inquired. The reply arrives through the
 * route; its first bill gives the amount on the page and goes into the request, so both rest on
 * the same data. Pressing "Pay" hands the order to `payBill`, and `isBusy` then drives the button
 * and the cover over the page.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { billOrder, billsIn, requestFor } from '@/components/organism/wallet/payments/bills';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { color, radius, space, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { Fact } from './BillParts';
import { NothingToPay } from './NothingToPay';
import { usePayBill } from './usePayBill';

/**
 * `data` is the inquiry's raw reply. Its values are unknown, which is why the facts below read
 * them through `text`.
 */
export type HealthBill = { data: Record<string, unknown>; accountNumber: string; billerId: string };

/** Shows a contribution to the health insurance once more, before the PIN. */
export function BpjsPay({ route }: ScreenProps<'BpjsPay'>) {
  const page = usePage();
  const { data, accountNumber, billerId } = route.params;
  // Has to stay above the early return, as React needs the same hooks in the same order on every
  // render.
  const { isBusy, payBill } = usePayBill(page, 'Error');
  // Just the first bill of the reply is taken. A reply without bills leaves `detail` undefined,
  // and the page ends here with nothing to pay.
  const [detail] = billsIn(data);
  if (!detail) return <NothingToPay />;
  // Built from the reply as well as the bill, so the request carries on from the inquiry instead
  // of starting anew.
  const body = requestFor('health', { reply: data, detail, billerId, account: accountNumber });
  return (
    <FormPage>
      <View style={styles.head}>
        <View style={styles.ring}>
          <Image source={require('@/resource/icons/bpjs.png')} style={styles.picture} resizeMode="contain" alt="" />
        </View>
        <Text style={styles.title}>BPJS</Text>
        <Text style={styles.amount}>Rp. {detail.totalamount}</Text>
      </View>
      <View>
        <Fact label="Subscriber Id" value={text(data.subscriberid)} />
        <Fact label="Subscriber Name" value={text(data.subscribername)} />
      </View>
      <Button title="Pay" tint={color.tomato} busy={isBusy} onPress={() => payBill(billOrder('health', body))} />
      <PaymentCover isPaying={isBusy} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: space.s },
  ring: { padding: space.l, borderRadius: radius.round, borderWidth: 3, borderColor: color.success },
  picture: { width: 52, height: 52 },
  title: { ...type.heading, fontWeight: 'bold', color: color.text },
  amount: { ...type.title, color: color.text },
});
