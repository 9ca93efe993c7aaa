/*
 * Builds a form from the rows of `personalFields`: a row with `input` becomes a text field, any
 * other a date field, and each brings its own check and message. The values belong to the parent,
 * which gets each edit through `onChange` and hands the result back in `info`. Errors stay hidden
 * while `failures` is 0, so an untouched form doesn't open full of messages.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { DateField } from '@/components/organism/forms/DateField';
import { Marked } from '@/components/organism/forms/Marked';
import { TextField } from '@/components/organism/TextField';
import { greenwichText } from '@/platform/days';
import { failingField, personalFields } from './personalFields';
import type { TravelInfoFields } from './purchase';
import { writtenDay } from './tripDays';

type Props = {
  info: TravelInfoFields;
  /** How often "Next" has found a mistake since the last edit. */
  failures: number;
  onChange: (change: Partial<TravelInfoFields>) => void;
};

/** The earliest possible birthday. */
const EARLIEST = new Date(1930, 1, 1);

/** The form for the buyer of the policy, and for the person who gets the money. */
export function PersonalInfo({ info, failures, onChange }: Props) {
  // Taken once on opening, so the latest birthday stays the same while the form is drawn again
  // with each edit.
  const [latest] = useState(() => new Date());
  // Only this field gets a mark. The mark is the count itself, so a second failed try on the same
  // field changes it from 1 to 2 and can be noticed again.
  const firstFailing = failures > 0 ? failingField(info) : undefined;
  return (
    <FormPage style={styles.form}>
      {personalFields.map(({ key, hint, input, passes, message }) => {
        // Unlike the mark, the message appears at all the failing fields together.
        const error = failures > 0 && !passes(info[key]) ? message : '';
        return (
          <Marked key={key} mark={firstFailing?.key === key ? failures : 0}>
            {input ? (
              <TextField
                label={hint}
                value={info[key]}
                onChangeText={text => onChange({ [key]: text })}
                error={error}
                {...input}
              />
            ) : (
              <DateField
                label={hint}
                placeholder={hint}
                value={info[key] && writtenDay(info[key], 'DD-MM-YYYY')}
                error={error}
                onChoose={date => onChange({ [key]: greenwichText(date) })}
                minimumDate={EARLIEST}
                maximumDate={latest}
              />
            )}
          </Marked>
        );
      })}
    </FormPage>
  );
}

/**
 * The round buttons float over the form and reach 30 + 60 = 90 up from the bottom, so 110 lets the
 * last field scroll clear of them.
 */
const styles = StyleSheet.create({ form: { paddingBottom: 110 } });
