import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { at, text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { PaymentCover } from '@/components/organism/wallet/payments/PaymentCover';
import { pay } from '@/components/organism/wallet/payments/pay';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { color, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useWords, type Words } from '@/translations/words';

/** The amount, the fee and the owner of the account, as the service has quoted them. */
function readQuote(data: unknown) {
  const [sender, receiver] = [at(data, 'senderDisclosure'), at(data, 'receiverDisclosure')];
  return {
    amount: text(at(sender, 'amountToTransfer')),
    fee: text(at(sender, 'fee')),
    name: text(at(receiver, 'receiverName')),
    accountId: text(at(receiver, 'receiverAccountId')),
    trackingId: at(data, 'trackingId'),
    transactionId: at(data, 'transactionId'),
  };
}

/** Shows a transfer to a bank once more, before the PIN. */
export function ConfirmBankTransfer({ route }: ScreenProps<'ConfirmBankTransfer'>) {
  const page = usePage();
  const w = useWords(words);
  const { amount, fee, name, accountId, trackingId, transactionId } = readQuote(route.params.data);
  const [remarks, setRemarks] = useState('');
  const { isBusy, busy } = useBusy();
  const isWhole = Number(amount) > 0 && accountId !== '' && text(transactionId) !== '';
  const rows = [
    ['Nominal Transfer', inRupiah(amount)],
    ['Biaya Admin', inRupiah(fee || '0')],
    ['Nama Akun Penerima', name],
    ['Id Akun Penerima', accountId],
  ] as const;

  const send = async () => {
    const body = { trackingId, amount, type: 'bankTransfer', transactionId, remarks };
    const end = await pay({ kind: 'bank', to: { accountId, name }, amount: Number(amount), note: remarks, body });
    if (end.is === 'paid') page.replace('BankTransferSuccess');
    if (end.is !== 'refused') return;
    alert('Error', end.text);
    page.close();
  };

  return (
    <FormPage style={styles.page}>
      <Text role="heading" style={styles.heading}>
        Saldo akan kamu kirim ke
      </Text>
      <View style={styles.line} />
      {isWhole ? (
        <>
          {rows.map(([label, value]) => (
            <View key={label}>
              <Text style={styles.label}>{label}</Text>
              <Text style={styles.value}>{value}</Text>
            </View>
          ))}
          <TextField label="Catatan" placeholder="Contoh: Bayar Pulsa" value={remarks} onChangeText={setRemarks} />
          <Button
            title="KIRIM SEKARANG"
            tint={color.tomato}
            busy={isBusy}
            onPress={() => void busy(send)}
            style={styles.button}
          />
        </>
      ) : (
        <Text style={styles.label}>{w('noQuote')}</Text>
      )}
      <PaymentCover isPaying={isBusy} />
    </FormPage>
  );
}

const words = {
  noQuote: {
    en: 'The bank hasn’t said who this account belongs to. Nothing can be sent for now.',
    id: 'Bank belum memberi tahu pemilik rekening ini. Untuk saat ini uang tidak dapat dikirim.',
  },
} satisfies Words;

const styles = StyleSheet.create({
  page: { backgroundColor: color.surface },
  heading: { ...type.title, color: color.text },
  line: { height: 1, backgroundColor: color.line },
  label: { ...type.body, color: color.muted },
  value: { ...type.heading, fontWeight: '700', color: color.text },
  button: { marginTop: 'auto' },
});
