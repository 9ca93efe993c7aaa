/*
 * Draws the date of birth and the gender of an account form. Neither value is kept here:
 * `useEntry` reads both from the form that is passed in, and a choice goes back into it with
 * `form.put`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { DateField } from '@/components/organism/forms/DateField';
import type { Form } from '@/components/organism/forms/Form';
import { Marked } from '@/components/organism/forms/Marked';
import { useEntry } from '@/components/organism/forms/useForm';
import { Text } from '@/components/organism/Text';
import { color, fieldFrame, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import type { BioData } from './bioData';

const EARLIEST = new Date(1950, 1, 1);

/** The genders are English in every language here. */
const genders = [
  { value: 'male', label: 'Male' },
  { value: 'female', label: 'Female' },
] as const;

export function BirthAndGender({ form }: { form: Form<BioData> }) {
  const t = useText('firstBioDataPage');
  // A `mark` above 0 puts the date field into its error state. While `dob` is unset, the field
  // shows an empty text under the label `birthDate`; afterwards it shows the date under `dob`.
  const { value: dob, mark } = useEntry(form, 'dob');
  // Only the value is taken, so a missing gender gets no error mark here. With no gender set,
  // neither option is checked.
  const gender = useEntry(form, 'gender').value;
  // The latest date is the time when the page was last drawn.
  const now = new Date();
  return (
    <>
      <Marked mark={mark}>
        <DateField
          label={dob ? t('dob') : t('birthDate')}
          value={dob?.toDateString() ?? ''}
          error={mark > 0}
          onChoose={date => form.put('dob', date)}
          minimumDate={EARLIEST}
          maximumDate={now}
        />
      </Marked>
      <View role="radiogroup" aria-label={t('gender')} style={styles.genders}>
        {genders.map(({ value, label }) => (
          <Pressable
            key={value}
            role="radio"
            aria-label={label}
            aria-checked={gender === value}
            onPress={() => form.put('gender', value)}
            style={[styles.field, styles.gender, gender === value && styles.chosen]}
          >
            <Text style={[styles.text, styles.label, gender === value && { color: color.white }]}>{label}</Text>
          </Pressable>
        ))}
      </View>
    </>
  );
}

/**
 * `chosen` stands after `field` in the style list, so its colours win over those of the frame.
 */
const styles = StyleSheet.create({
  field: fieldFrame,
  text: { ...type.body, flex: 1, color: color.text },
  genders: { flexDirection: 'row', gap: space.m },
  gender: { flex: 1 },
  chosen: { backgroundColor: color.text, borderColor: color.text },
  label: { textAlign: 'center' },
});
