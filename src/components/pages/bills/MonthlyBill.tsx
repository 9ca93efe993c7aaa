import dayjs from 'dayjs';
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Choice } from '@/components/organism/Choice';
import { DatePickerModal } from '@/components/organism/DatePickerModal';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { color, fieldFrame, type } from '@/config/theme';

const months = [{ value: 'Bulan', label: 'Bulan' }];
const nothing = () => undefined;

/** A form for payments that repeat. Nothing takes it yet; only its date can be chosen. */
export function MonthlyBill() {
  const [date, setDate] = useState<Date>();
  const [isOpen, setOpen] = useState(false);
  return (
    <FormPage>
      <Choice label="Bulan" options={months} value="Bulan" onChoose={nothing} />
      <TextField label="Nomor BPJS" value="" />
      <Choice label="Bulan" options={months} value="Bulan" onChoose={nothing} />
      <Pressable role="button" aria-label="Select date" onPress={() => setOpen(true)} style={styles.date}>
        <Text style={styles.text}>{date ? dayjs(date).format('YYYY-MM-DD') : 'Select date'}</Text>
        <Icon name="calendar" color={color.muted} />
      </Pressable>
      <TextField label=" Note" value="" />
      <Button title="SIMPAN" tint={color.tomato} onPress={nothing} />
      <DatePickerModal
        label="Select date"
        showDatePicker={isOpen}
        hideModal={() => setOpen(false)}
        onConfirmClick={chosen => {
          setDate(chosen);
          setOpen(false);
        }}
        dob={date ?? new Date(2018, 4, 4)}
        minimumDate={new Date(2018, 1, 1)}
        maximumDate={new Date(2019, 0, 31)}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  date: { ...fieldFrame, justifyContent: 'space-between' },
  text: { ...type.body, color: color.muted },
});
