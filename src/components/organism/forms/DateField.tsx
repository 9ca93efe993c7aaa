import { type ComponentProps, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { color, fieldFrame, space, type } from '@/config/theme';
import { DatePickerModal } from '../DatePickerModal';
import { FieldLabel } from '../FieldLabel';
import { Icon } from '../Icon';
import { Text } from '../Text';

type Props = Omit<ComponentProps<typeof DatePickerModal>, 'showDatePicker' | 'hideModal' | 'onConfirmClick'> & {
  isRequired?: boolean;
  /** The chosen day as text; empty while none is chosen. */
  value: string;
  /** Shown in the field until a day is chosen. Without it the label is shown there, and not above the field. */
  placeholder?: string;
  /** The error; `true` only marks the field. */
  error?: string | boolean;
  onChoose: (date: Date) => void;
};

/** A field for a day, which is chosen in a dialog. */
export function DateField({ label, isRequired, value, placeholder, error, onChoose, ...wheel }: Props) {
  const [isOpen, setOpen] = useState(false);
  const shown = value || (placeholder ?? label);
  const ink = error ? color.danger : color.muted;
  return (
    <View style={styles.field}>
      {placeholder !== undefined && <FieldLabel label={label} isRequired={isRequired} />}
      <Pressable
        role="button"
        aria-label={shown && shown !== label ? `${label}: ${shown}` : label}
        onPress={() => setOpen(true)}
        style={[fieldFrame, error && styles.wrong]}
      >
        <Text style={[styles.text, !value && { color: ink }]}>{shown}</Text>
        <Icon name="calendar" size={20} color={ink} />
      </Pressable>
      {typeof error === 'string' && error !== '' && (
        <Text aria-live="polite" style={styles.error}>
          {error}
        </Text>
      )}
      <DatePickerModal
        label={label}
        showDatePicker={isOpen}
        hideModal={() => setOpen(false)}
        onConfirmClick={date => {
          setOpen(false);
          onChoose(date);
        }}
        {...wheel}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: space.xs },
  wrong: { borderColor: color.danger },
  text: { ...type.body, flex: 1, color: color.text },
  error: { ...type.label, color: color.danger },
});
