/*
 * Asks for a BPJS number and a number of months, and inquires what is due before anything is paid.
 * A good answer goes on to `BpjsPay` as it came, while a refusal leaves the user on the form with
 * the input kept. The whole check runs inside `busy`, which drives the loading cover.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Choice } from '@/components/organism/Choice';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { OwnBalance } from '@/components/organism/wallet/OwnBalance';
import { bills, inquire } from '@/components/organism/wallet/payments/bills';
import { color, radius, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { warn } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { BpjsBanner } from './BpjsParts';

/**
 * Gives "1" to "12", as index 0 becomes "1". They are strings because the choice and the state
 * hold strings.
 */
const months = Array.from({ length: 12 }, (_, index) => String(index + 1));

/** The form for paying health insurance: for whom, and for how many months. */
export function BpjsHome() {
  const username = useAppSelector(state => text(state.userData.user.username));
  const [accountNumber, setAccountNumber] = useState('');
  const [month, setMonth] = useState('1');
  const { isBusy, busy } = useBusy();
  const page = usePage();

  const check = async () => {
    // User and months travel in one field, parted by a bar: user1 with 3 months gives "user1|3".
    // The order matters.
    const inquiry = await inquire('health', { account: accountNumber, extra: `${username}|${month}` });
    // A refusal without a text of its own gets the general one.
    if (inquiry.is === 'refused') return warn('Error', inquiry.text || 'something went wrong');
    // Number and months were fixed when the button was pressed, so the next page gets the very
    // number that was inquired, even if the field changed meanwhile.
    page.open('BpjsPay', { data: inquiry.reply, accountNumber, billerId: bills.health.billerId });
  };

  return (
    <FormPage>
      <OwnBalance before="Rp. " style={{ borderRadius: radius.m }} />
      <BpjsBanner />
      <Text style={styles.text}>{'Masukkan dan pastikan nomor pelanggan\nAnda benar.'}</Text>
      <TextField
        label="Nomor BPJS"
        value={accountNumber}
        onChangeText={setAccountNumber}
        keyboardType="phone-pad"
        returnKeyType="done"
        autoCorrect={false}
      />
      <Choice
        label="Bulan"
        options={months.map(value => ({ value, label: `${value} Bulan` }))}
        value={month}
        onChoose={setMonth}
      />
      <Button title="CEK TAGIHAN" tint={color.tomato} onPress={() => void busy(check)} />
      <ModaLoading isVisible={isBusy} />
    </FormPage>
  );
}

const styles = StyleSheet.create({ text: { ...type.body, color: color.muted, textAlign: 'center' } });
