/*
 * Shows the receiver and the amount of a prepared transfer, neither of them editable, and pays
 * when the button is pressed. The route's params hold all that the page needs. The press runs
 * `send` through `busy`, and `isBusy` then drives both the button and the cover over the page.
 * `send` turns the amount's text into a sum, hands it to `pay` with the two ids, and either moves
 * on to the success page or shows a warning.
 */
import { StyleSheet } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { pay } from '@/components/organism/wallet/payments/pay';
import { Receiver } from '@/components/organism/wallet/Receiver';
import { rupiahOf } from '@/components/organism/wallet/rupiah';
import { color, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { warn } from '@/platform/notices';

export type TransferParams = {
  /** The two ids that the service gave the transfer when it prepared it. */
  trackingId?: unknown;
  transactionId?: unknown;
  amount: string;
  /** The receiver as it was typed or scanned, and the name that the service knows. */
  trackingName: string;
  name?: string;
};

/** Shows a transfer once more, before the PIN. */
export function ConfirmTransfer({ route }: ScreenProps<'ConfirmTransfer'>) {
  const page = usePage();
  const { trackingId, transactionId, amount, trackingName, name } = route.params;
  const { isBusy, busy } = useBusy();
  // An empty text falls back to the general message, so `fail('')` still says something.
  const fail = (text: string) => warn('Error', text || 'something went wrong');

  // Without a usable sum, such as 0, it stops before `pay` is called. Afterwards 'paid' and
  // 'refused' are the two ends acted on; with another end the user stays on this page without a
  // message.
  const send = async () => {
    const sum = rupiahOf(amount);
    if (!sum) return fail('');
    const to = { accountId: trackingName, name };
    const end = await pay({ kind: 'wallet', to, amount: sum, note: '', body: { trackingId, transactionId } });
    if (end.is === 'paid') page.replace('TransferSuccess', {});
    if (end.is === 'refused') fail(end.text);
  };

  // With a name, the typed id stands below it as the note. Without one, the id takes the name's
  // place and there is no note, so it isn't shown twice.
  return (
    <FormPage style={styles.page}>
      <Text role="heading" style={styles.heading}>
        Saldo akan kamu kiran ke
      </Text>
      <Receiver icon="account" name={name || trackingName} note={name && trackingName} />
      <TextField
        label="Nominal Transfer"
        value={amount}
        placeholder="0.00"
        editable={false}
        keyboardType="numeric"
        left={<Text style={styles.currency}>Rp.</Text>}
      />
      <Button
        title="Kirim Sekarang"
        tint={color.tomato}
        busy={isBusy}
        onPress={() => void busy(send)}
        style={styles.button}
      />
      <PaymentCover isPaying={isBusy} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: color.surface },
  heading: { ...type.heading, color: color.text },
  currency: { ...type.body, color: color.muted },
  button: { marginTop: 'auto' },
});
