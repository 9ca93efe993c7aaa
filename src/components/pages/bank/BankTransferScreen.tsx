import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Choice } from '@/components/organism/Choice';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { color, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { bankCodeList } from './bankCodeList';

const banks = bankCodeList.map(({ name, code }) => ({ label: name, value: code }));

/** The bank and the account that money goes to. */
export function BankTransferScreen() {
  const [bankCode, setBankCode] = useState(banks[0]?.value ?? '');
  const [accountNumber, setAccountNumber] = useState('');
  const check = () => {
    if (!accountNumber.trim()) return alert('', 'Please enter account number');
    Keyboard.dismiss();
    openPage('AddAmount', { data: { accountNumber, bankCode } });
  };
  return (
    <FormPage style={styles.page}>
      <View style={styles.field}>
        <Text style={styles.label}>Bank Tujuan</Text>
        <Choice label="Bank Tujuan" options={banks} value={bankCode} onChoose={setBankCode} />
      </View>
      <TextField
        label="No Rekening"
        placeholder="Masukkan Nomor Rekening"
        value={accountNumber}
        onChangeText={setAccountNumber}
        keyboardType="number-pad"
        returnKeyType="done"
      />
      <Button title="PERIKSA" onPress={check} style={styles.button} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: color.surface },
  field: { gap: space.xs },
  label: { ...type.label, color: color.muted, fontWeight: '600' },
  button: { marginTop: 'auto' },
});
