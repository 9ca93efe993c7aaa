import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { DatePickerModal } from '@/components/organism/DatePickerModal';
import { Marked } from '@/components/organism/forms/Marked';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { color, fieldFrame, space, type } from '@/config/theme';
import { momentText, written } from './days';
import { failingField, personalFields } from './personalFields';
import type { TravelInfoFields } from './purchase';

type Props = {
  info: TravelInfoFields;
  /** How often Next has found a mistake; none since the last edit is zero. */
  failures: number;
  onChange: (change: Partial<TravelInfoFields>) => void;
};

/** The first date that can be a birthday. */
const EARLIEST = new Date(1930, 1, 1);

/** Who buys the policy, and who gets the money. */
export function PersonalInfo({ info, failures, onChange }: Props) {
  const [latest] = useState(() => new Date());
  const [isPicking, setPicking] = useState(false);
  const firstFailing = failures > 0 ? failingField(info) : undefined;
  return (
    <FormPage style={styles.form}>
      {personalFields.map(({ key, hint, input, passes, message }) => {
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
              <View style={styles.field}>
                <Text style={styles.label}>{hint}</Text>
                <Pressable
                  role="button"
                  aria-label={info[key] ? `${hint}: ${written(info[key], 'DD-MM-YYYY')}` : hint}
                  onPress={() => setPicking(true)}
                  style={[styles.date, error !== '' && styles.wrong]}
                >
                  <Text style={[styles.text, !info[key] && styles.empty]}>
                    {info[key] ? written(info[key], 'DD-MM-YYYY') : hint}
                  </Text>
                </Pressable>
                {error !== '' && (
                  <Text aria-live="polite" style={styles.error}>
                    {error}
                  </Text>
                )}
              </View>
            )}
          </Marked>
        );
      })}
      <DatePickerModal
        label="Date of Birth"
        showDatePicker={isPicking}
        hideModal={() => setPicking(false)}
        onConfirmClick={date => {
          setPicking(false);
          onChange({ dob: momentText(date) });
        }}
        minimumDate={EARLIEST}
        maximumDate={latest}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  form: { paddingBottom: 110 },
  field: { gap: space.xs },
  label: { ...type.label, fontWeight: '600', color: color.muted },
  date: fieldFrame,
  wrong: { borderColor: color.danger },
  text: { ...type.body, color: color.text },
  empty: { color: color.muted },
  error: { ...type.label, color: color.danger },
});
