import { useReducer } from 'react';
import { StyleSheet, View } from 'react-native';
import { unlessLeft } from '@/api/asker';
import { call } from '@/api/call';
import { at, text } from '@/api/read';
import { Button } from '@/components/organism/Button';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { Keypad } from '@/components/organism/wallet/Keypad';
import { preparePayment } from '@/components/organism/wallet/payments/pay';
import { rupiahOf } from '@/components/organism/wallet/rupiah';
import { color, space, type } from '@/config/theme';
import { type OwnPage, type ScreenProps, usePage } from '@/navigation/go';
import { alert, warn } from '@/platform/notices';
import { amounts, withKey } from '../send/amountEntry';

export type AmountParams = {
  /** The receiver: a wallet's id or an e-mail address, as it was typed or scanned. */
  trackingId?: string;
  /** The receiver's name, from the wallet service. */
  name?: string;
  /** The bank account that gets the money, in place of a wallet. */
  data?: { accountNumber: string; bankCode: string };
};

type Props = ScreenProps<'AddAmount'>;

/** Prepares a transfer to a wallet. The service's answer is shown before the PIN is asked for. */
async function confirmTransfer(page: OwnPage, { trackingId = '', name }: AmountParams, typed: string) {
  const amount = rupiahOf(typed);
  if (!amount) return warn('Error', 'Please enter proper amount.');
  const ready = await preparePayment({ kind: 'wallet', to: { accountId: trackingId, name }, amount, note: '' });
  if (ready.is === 'refused') warn('Error', ready.text || 'Something went worng');
  if (ready.is === 'ready') {
    page.open('ConfirmTransfer', { ...ready.body, amount: typed, trackingName: trackingId, name });
  }
}

/** Prepares a transfer to a bank. The service answers with the fee and the name of the account's owner. */
async function confirmBankTransfer(page: OwnPage, data: AmountParams['data'], amount: string) {
  if (!amount) return alert('', 'Please enter amount');
  const reply = await call('wallet.transferInit', { body: { amount, ...data } }).catch(unlessLeft);
  const [en, id] = ['en', 'id'].map(language => text(at(reply, 'responseMessage', language)));
  if (en === 'SUCCESS') page.replace('ConfirmBankTransfer', { data: reply });
  else await alert('Error', en || id || 'Transcation Failed', 'Okay');
}

/** The page for the amount, after the receiver was chosen. */
export function AddAmount({ route }: Props) {
  const page = usePage();
  const params = route.params ?? {};
  const { isBusy, busy } = useBusy();
  const [amount, type] = useReducer(
    (typed: string, key: string) => (key ? withKey(typed, key, amounts.rupiah) : typed.slice(0, -1)),
    '',
  );
  const next = () =>
    void busy(async () =>
      params.data ? confirmBankTransfer(page, params.data, amount) : confirmTransfer(page, params, amount),
    );
  return (
    <View style={styles.page}>
      <View style={styles.middle}>
        <Text role="heading" style={styles.title}>
          Masukkan Nominal
        </Text>
        {!!params.name && <Text style={styles.name}>{params.name}</Text>}
        <View role="status" aria-label={`Rp. ${amounts.rupiah.shown(amount) || '0.00'}`} style={styles.row}>
          <Text style={styles.currency}>Rp.</Text>
          <Text style={[styles.amount, !amount && styles.none]} numberOfLines={1} adjustsFontSizeToFit>
            {amounts.rupiah.shown(amount) || '0.00'}
          </Text>
        </View>
      </View>
      <Keypad onDigit={type} onDelete={() => type('')} />
      <Button title="Lanjut" onPress={next} style={styles.button} />
      <ModaLoading isVisible={isBusy} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface, paddingBottom: space.l },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.m, paddingHorizontal: space.xl },
  title: { ...type.heading, color: color.muted },
  name: { ...type.heading, color: color.text, textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'baseline', gap: space.s, maxWidth: '100%' },
  currency: { fontSize: 20, lineHeight: 28, color: color.muted },
  amount: { flexShrink: 1, fontSize: 40, lineHeight: 50, fontWeight: '700', color: color.text },
  none: { color: color.muted },
  button: { marginHorizontal: space.l },
});
