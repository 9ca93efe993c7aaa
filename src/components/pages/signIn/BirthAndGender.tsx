import { Pressable, StyleSheet, View } from 'react-native';
import { DateField } from '@/components/organism/forms/DateField';
import { Text } from '@/components/organism/Text';
import { color, fieldFrame, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import type { BioData } from './bioData';

const EARLIEST = new Date(1950, 1, 1);

/** This form says them so in every language. */
const genders = [
  { value: 'male', label: 'Male' },
  { value: 'female', label: 'Female' },
] as const;

type Props = {
  data: Pick<BioData, 'dob' | 'gender'>;
  change: (fields: Partial<BioData>) => void;
  error?: boolean;
};

export function BirthAndGender({ data: { dob, gender }, change, error }: Props) {
  const t = useText('firstBioDataPage');
  // The wheel ends where the page was drawn last.
  const now = new Date();
  return (
    <>
      <DateField
        label={dob ? t('dob') : t('birthDate')}
        value={dob?.toDateString() ?? ''}
        error={error}
        onChoose={date => change({ dob: date })}
        minimumDate={EARLIEST}
        maximumDate={now}
      />
      <View role="radiogroup" aria-label={t('gender')} style={styles.genders}>
        {genders.map(({ value, label }) => (
          <Pressable
            key={value}
            role="radio"
            aria-label={label}
            aria-checked={gender === value}
            onPress={() => change({ gender: value })}
            style={[styles.field, styles.gender, gender === value && styles.chosen]}
          >
            <Text style={[styles.text, styles.label, gender === value && { color: color.white }]}>{label}</Text>
          </Pressable>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  field: fieldFrame,
  text: { ...type.body, flex: 1, color: color.text },
  genders: { flexDirection: 'row', gap: space.m },
  gender: { flex: 1 },
  chosen: { backgroundColor: color.text, borderColor: color.text },
  label: { textAlign: 'center' },
});
