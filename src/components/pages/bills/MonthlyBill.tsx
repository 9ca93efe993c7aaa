/*
 * Draws a fixed form in which the date is the only state: the date field sets it, and dayOf turns
 * it into the text shown.
 */
import { useState } from 'react';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Choice } from '@/components/organism/Choice';
import { DateField } from '@/components/organism/forms/DateField';
import { TextField } from '@/components/organism/TextField';
import { color } from '@/config/theme';
import { dayOf } from '@/platform/days';

/**
 * Its one option is also the value that both choices are given.
 */
const months = [{ value: 'Bulan', label: 'Bulan' }];
const nothing = () => undefined;

/** A form for payments that repeat. It can't be sent yet; only its date can be chosen. */
export function MonthlyBill() {
  // Undefined until a day is chosen, and the field's text is then empty. Months count from zero,
  // so the day passed in its place is 4 May 2018, which lies within the limits of 1 February 2018
  // and 31 January 2019.
  const [date, setDate] = useState<Date>();
  return (
    <FormPage>
      <Choice label="Bulan" options={months} value="Bulan" onChoose={nothing} />
      <TextField label="Nomor BPJS" value="" />
      <Choice label="Bulan" options={months} value="Bulan" onChoose={nothing} />
      <DateField
        label="Select date"
        value={date ? dayOf(date) : ''}
        onChoose={setDate}
        dob={date ?? new Date(2018, 4, 4)}
        minimumDate={new Date(2018, 1, 1)}
        maximumDate={new Date(2019, 0, 31)}
      />
      <TextField label=" Note" value="" />
      <Button title="SIMPAN" tint={color.tomato} onPress={nothing} />
    </FormPage>
  );
}
