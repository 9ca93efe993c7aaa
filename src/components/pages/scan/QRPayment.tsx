/*
 * Pays a shop with the sum from its record, a typed sum, or a sum for several people. `typed` and
 * `people` are the only inputs to `amount`, which `amountFor` works out anew at each render. The
 * field shows that amount, and `send` passes the same one to `pay`, so what is seen is what is
 * sent. The grid and the editable field exclude each other: `isTyping` decides which one is in
 * use, and it never goes back to false.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { at, text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { OwnBalance } from '@/components/organism/wallet/OwnBalance';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { pay } from '@/components/organism/wallet/payments/pay';
import { Receiver } from '@/components/organism/wallet/Receiver';
import { color, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { type ScreenProps, usePage } from '@/navigation/go';
import { warn } from '@/platform/notices';
import { PeopleGrid } from './PeopleGrid';
import { amountFor, startAmount } from './paymentAmount';

export type QRPaymentParams = {
  /** The wallet's record of the shop. It is sent back with the payment exactly as it came. */
  data: Record<string, unknown>;
  /** The text of the scanned code. */
  qrCode: string;
};

/** Pays at the shop whose code was scanned. */
export function QRPayment({ route }: ScreenProps<'QRPayment'>) {
  const page = usePage();
  const { data, qrCode } = route.params;
  const [name, city] = [text(at(data, 'merchantName')), text(at(data, 'merchantCity'))];
  const { isBusy, busy } = useBusy();
  // The record's amount is read once, on the first render. From then on the state belongs to the
  // field, so a later render can't overwrite what was typed.
  const [typed, setTyped] = useState(() => startAmount(text(at(data, 'amount'))));
  const [people, setPeople] = useState(1);
  const paysForSeveral = useTrait('paysForSeveral');
  // Without the trait the field can be edited from the start and the grid never appears, so
  // `people` stays 1.
  const [isTyping, setTyping] = useState(!paysForSeveral);
  // `undefined` means that no amount could be made of the text. The field then shows the text
  // itself, so the user can correct it.
  const amount = amountFor(typed, people);

  // Choosing 4 keeps the field locked and sets `people` to 4. Choosing more than six gives
  // `undefined`, which sets `people` back to 1 and unlocks the field. That reset matters: the
  // field shows the worked-out amount, so editing it with `people` still at 4 would count the
  // people twice.
  const choose = (chosen?: number) => {
    setPeople(chosen ?? 1);
    if (!chosen) setTyping(true);
  };
  const send = async () => {
    // Stops only a text that gives no amount. An empty field passes this check.
    if (typed && amount === undefined) return warn('Error', 'Please enter amount');
    // The amount is sent as a string, next to the shop's record. With an empty field this is the
    // empty string, which `body || undefined` below turns into no body at all, while the amount
    // becomes 0.
    const body = typed && { qrCodeValue: qrCode, type: 'qrCode', amount: String(amount), merchantData: data };
    const to = { accountId: qrCode, name };
    const end = await pay({ kind: 'merchant', to, amount: amount ?? 0, note: '', body: body || undefined });
    // Replaces this page, so that going back from the success page doesn't lead to a payment that
    // is already made. After a refusal the page stays, with the sum still in the field.
    if (end.is === 'paid') page.replace('QRSuccess', {});
    if (end.is === 'refused') warn('Error', end.text);
  };

  return (
    <View style={styles.page}>
      <OwnBalance before="Rp." style={styles.balance} />
      <FormPage>
        <Text role="heading" style={styles.heading}>
          Pembayaran ke
        </Text>
        <Receiver icon="home-outline" name={name} note={city} />
        <TextField
          label="Nominal"
          placeholder="Masukkan Nominal"
          value={typed && amount !== undefined ? String(amount) : typed}
          onChangeText={setTyped}
          editable={isTyping}
          keyboardType="phone-pad"
          left={<Text style={styles.label}>Rp</Text>}
        />
        {!isTyping && <PeopleGrid onChoose={choose} />}
        <Button title="BAYAR SEKARANG" busy={isBusy} onPress={() => void busy(send)} style={styles.button} />
      </FormPage>
      <PaymentCover isPaying={isBusy} />
    </View>
  );
}

/**
 * `marginTop: 'auto'` on the button takes up the free height above it, which moves it to the
 * bottom of the form.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  balance: { paddingHorizontal: space.xl },
  label: { ...type.body, color: color.muted },
  heading: { ...type.heading, color: color.text },
  button: { marginTop: 'auto' },
});
