import { Keyboard, StyleSheet } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { required } from '@/components/organism/forms/Form';
import { FormFields } from '@/components/organism/forms/FormFields';
import { useForm } from '@/components/organism/forms/useForm';
import { color } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { bankCodeList } from './bankCodeList';

const banks = bankCodeList.map(({ name, code }) => ({ label: name, value: code }));

/** The form for the bank and the account to which money is sent. */
export function BankTransferScreen() {
  const form = useForm(() => ({ accountNumber: '', bankCode: banks[0]?.value ?? '' }));
  const check = () => {
    const wrong = form.check([required('accountNumber', 'Please enter account number')]);
    if (wrong) return alert('', wrong);
    Keyboard.dismiss();
    openPage('AddAmount', { data: form.values() });
  };
  return (
    <FormPage style={styles.page}>
      <FormFields
        form={form}
        rows={[
          { name: 'bankCode', label: 'Bank Tujuan', options: banks },
          {
            name: 'accountNumber',
            label: 'No Rekening',
            placeholder: 'Masukkan Nomor Rekening',
            keyboardType: 'number-pad',
            returnKeyType: 'done',
          },
        ]}
      />
      <Button title="PERIKSA" onPress={check} style={styles.button} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: color.surface },
  button: { marginTop: 'auto' },
});
