/*
 * Shows the bill found by an inquiry and pays it when the user agrees. The route carries the whole
 * reply, and both the facts on the screen and the request for payment are taken from it and from
 * the same detail, so the price shown belongs to the bill that is paid. From the button on,
 * usePayBill has control: it reports a refusal or moves on to the receipt.
 */
import { View } from 'react-native';
import { text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { billOrder, billsIn, requestFor } from '@/components/organism/wallet/payments/bills';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { getParamValue } from '@/components/organism/wallet/receipt';
import { grouped } from '@/components/organism/wallet/rupiah';
import { color } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { Band, Fact, Heading, PromoCode } from './BillParts';
import { NothingToPay } from './NothingToPay';
import { usePayBill } from './usePayBill';

/** The answer to an inquiry. */
export type Inquired = { data: Record<string, unknown> };

/** Shows an electricity bill once more, before the PIN. */
export function ConfirmPLN({ route }: ScreenProps<'ConfirmPLN'>) {
  const page = usePage();
  const { data } = route.params;
  const { isBusy, payBill } = usePayBill(page);
  // Only the first bill counts here; if the reply holds more, they are neither shown nor paid.
  const [detail] = billsIn(data);
  // This return has to stay below the hooks, which must run in the same order at each rendering.
  if (!detail) return <NothingToPay />;
  return (
    <FormPage>
      <Heading text="Please Confirm Your Payment" />
      <Band title="Order Details" />
      <View>
        <Fact isBelow label="Customer Name" value={getParamValue(detail.body[1]).trim()} />
        <Fact isBelow label="Customer No." value={text(data.subscriberid)} />
        <Fact isBelow isStrong label="Price" value={grouped(detail.totalamount)} />
      </View>
      <PromoCode label="Promo Code" redeem="Redeem" />
      <Button
        title="PAY"
        tint={color.tomato}
        busy={isBusy}
        onPress={() => payBill(billOrder('electricity', requestFor('electricity', { reply: data, detail })))}
      />
      <PaymentCover isPaying={isBusy} />
    </FormPage>
  );
}
