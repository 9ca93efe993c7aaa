/*
 * Draws a box with content beside it and leaves the state to the caller: a press reports the
 * opposite of `checked`, and the box changes only when the new value comes back as a prop. Only
 * the box takes presses, so links in the text beside it keep their own.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, reach, space } from '@/config/theme';
import { Icon } from './Icon';

type Props = {
  /** The name for screen readers and tests. */
  label: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
  /**
   * The danger colour goes before the others, whether the box is checked or not.
   */
  error?: boolean;
  /**
   * Stops presses and tells screen readers so; the colours stay the same.
   */
  disabled?: boolean;
  /** The text beside the box; it can hold links. */
  children: ReactNode;
};

export function Checkbox({ label, checked, onChange, error, disabled, children }: Props) {
  const { themeColor } = useEdition();
  return (
    <View style={styles.row}>
      <Pressable
        role="checkbox"
        aria-label={label}
        aria-checked={checked}
        aria-disabled={disabled}
        disabled={disabled}
        onPress={() => onChange(!checked)}
        style={styles.box}
      >
        <Icon
          name={checked ? 'checkbox-marked' : 'checkbox-blank-outline'}
          size={24}
          color={error ? color.danger : checked ? themeColor : color.muted}
        />
      </Pressable>
      <View style={styles.text}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  box: reach(10),
  text: { flex: 1 },
});
