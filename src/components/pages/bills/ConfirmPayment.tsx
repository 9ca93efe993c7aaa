/*
 * Repeats the chosen credit and starts its payment. The order arrives complete from the page
 * before, so nothing is asked or calculated again here; the body goes into billOrder unchanged,
 * together with the fee. While usePayBill is busy, both the button and the cover are told so.
 */
import { View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { billOrder } from '@/components/organism/wallet/payments/bills';
import type { PayBody } from '@/components/organism/wallet/payments/order';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { color } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { Band, Fact, Heading, PromoCode } from './BillParts';
import { usePayBill } from './usePayBill';

export type CreditOrder = {
  /**
   * Built when the offers were loaded, so it belongs to that one inquiry and number.
   */
  reqBody: PayBody;
  /**
   * Already grouped for reading. It is only displayed: the order for payment is made from the body
   * and the fee.
   */
  price: string;
  /** The number as the field shows it, without its leading zero. */
  phoneNumber: string;
  /** The fee that the price contains. */
  tax: string;
};

/** Shows phone credit once more, before the PIN. */
export function ConfirmPayment({ route }: ScreenProps<'ConfirmPayment'>) {
  const page = usePage();
  const { reqBody, price, phoneNumber, tax } = route.params;
  const t = useText('wallHomeScreen');
  // The title over the message when a payment is refused; the pages for electricity leave it
  // empty.
  const { isBusy, payBill } = usePayBill(page, 'Error');
  return (
    <FormPage>
      <Heading text={`${t('confirm')}\n${t('payment')}`} />
      <Band title={t('orderdetails')} />
      <View>
        <Fact label={t('pulsa')} value={price} />
        <Fact label={t('phoneNumber')} value={phoneNumber} />
        <Fact label={t('total')} value={price} isStrong />
      </View>
      <PromoCode label={t('promoCode')} redeem={t('redeem')} />
      <Button
        title={t('confirm')}
        tint={color.danger}
        busy={isBusy}
        onPress={() => payBill(billOrder('credit', reqBody, tax))}
      />
      <PaymentCover isPaying={isBusy} />
    </FormPage>
  );
}
