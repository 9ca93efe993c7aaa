/*
 * Shows the receipt for phone credit from two sources: the reference number comes from the answer
 * to the payment, while price, number and fee are carried over from the order. The price arrives
 * as grouped text and is shown as it is, but the fee is still raw and is grouped here. An empty
 * fee leaves its row out.
 */
import { View } from 'react-native';
import { text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { grouped } from '@/components/organism/wallet/rupiah';
import { color, radius } from '@/config/theme';
import { openPage, type ScreenProps } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { Band, Fact, Heading } from './BillParts';
import type { CreditOrder } from './ConfirmPayment';
import { Tick } from './Tick';

/**
 * The order without its request body, which has no use after the payment, and with the answer to
 * that payment in its place.
 */
export type CreditReceipt = Omit<CreditOrder, 'reqBody'> & { data: Record<string, unknown> };

/** The receipt for phone credit. */
export function PaymentSuccessful({ route }: ScreenProps<'PaymentSuccessful'>) {
  const { data, price, phoneNumber, tax } = route.params;
  const t = useText('wallHomeScreen');
  // The notice appears 800 milliseconds after the copying is reported, with the copied text in
  // front of the translated words.
  const told = (copied: string) => setTimeout(() => alert('', `${copied} ${t('copiedToClipBoard')}`), 800);
  return (
    <FormPage>
      <Tick />
      <Heading text={`${t('paymentSuccess')}\nPulsa`} />
      <Fact label={t('total')} value={price} isStrong />
      <Band title={t('orderdetails')} />
      <View>
        <Fact label={t('invoiceNumber')} value={text(data.hostreferencenumber)} copy={{ label: t('copy'), told }} />
        <Fact label={t('Denom')} value={price} />
        {tax !== '' && <Fact label="Biaya Admin" value={grouped(tax)} />}
        <Fact label={t('phoneNumber')} value={phoneNumber} />
      </View>
      <Button
        title="View Transaction History"
        tint={color.danger}
        onPress={() => openPage('TransactionHistory')}
        style={{ borderRadius: radius.round }}
      />
    </FormPage>
  );
}
