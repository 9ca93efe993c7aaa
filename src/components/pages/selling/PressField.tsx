/*
 * Looks like an input but is one large button that passes presses to the caller. It keeps no value
 * itself, so a new choice appears only when the caller passes it back in `value`.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { FieldLabel } from '@/components/organism/FieldLabel';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { color, fieldFrame, space, type } from '@/config/theme';

type Props = {
  label: string;
  isRequired?: boolean;
  /** The chosen value; empty while there is none. */
  value: string;
  /**
   * Also read aloud while `value` is empty: the label "Size" and the placeholder "Choose" give
   * "Size: Choose".
   */
  placeholder: string;
  /**
   * Colours the border and shows no message.
   */
  error?: boolean;
  /**
   * Sits inside the pressable area, so a press on it counts too.
   */
  left?: ReactNode;
  onPress: () => void;
};

/** A field that is filled in elsewhere: in a dialog, a sheet, or on another page. */
export const PressField = ({ label, isRequired, value, placeholder, error = false, left, onPress }: Props) => (
  <View style={styles.field}>
    <FieldLabel label={label} isRequired={isRequired} />
    <Pressable
      role="button"
      aria-label={`${label}: ${value || placeholder}`}
      onPress={onPress}
      style={({ pressed }) => [styles.box, error && styles.wrong, pressed && styles.pressed]}
    >
      {left}
      <Text style={[styles.text, !value && styles.open]}>{value || placeholder}</Text>
      <Icon name="chevron-right" size={22} color={color.muted} />
    </Pressable>
  </View>
);

/**
 * `flex: 1` on the text pushes the arrow to the right edge.
 */
const styles = StyleSheet.create({
  field: { gap: space.xs },
  box: { ...fieldFrame, gap: space.s, paddingVertical: space.s },
  wrong: { borderColor: color.danger },
  pressed: { backgroundColor: color.ground },
  text: { ...type.body, flex: 1, color: color.text },
  open: { color: color.muted },
});
