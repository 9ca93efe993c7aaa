import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { Icon } from './Icon';
import { Text } from './Text';

type Props = {
  title: string;
  subtitle?: string;
  left?: ReactNode;
  /** At the end of the row; a row that leads somewhere shows a chevron by itself. */
  right?: ReactNode;
  onPress?: () => void;
  /** For a row that is switched on and off. */
  checked?: boolean;
  disabled?: boolean;
};

/** One line of a list or menu. */
export function ListRow({ title, subtitle, left, right, onPress, checked, disabled }: Props) {
  const content = (
    <>
      {left}
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
      </View>
      {right ?? (onPress && <Icon name="chevron-right" size={22} color={color.faint} />)}
    </>
  );
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Pressable
      role={checked === undefined ? 'button' : 'switch'}
      aria-checked={checked}
      aria-label={title}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, disabled && styles.disabled]}
    >
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
  },
  pressed: { backgroundColor: color.ground },
  disabled: { opacity: 0.5 },
  texts: { flex: 1, gap: 2 },
  title: { ...type.body, color: color.text },
  subtitle: { ...type.label, color: color.muted },
});
