import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useIsTold } from '@/platform/notices/useIsTold';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';
import { useLate } from './useLate';

type Props = {
  title: string;
  onPress: () => void;
  /** A quiet button takes presses, but doesn't stand out yet. */
  look?: 'filled' | 'outlined' | 'text' | 'quiet';
  icon?: IconName;
  /** A busy button takes no press. It shows a spinner, except while the user is told or asked something. */
  busy?: boolean;
  disabled?: boolean;
  /** A small button for the rows of a list. Presses close around it count too. */
  isSmall?: boolean;
  /** The name for screen readers, where the title alone doesn't say what the button is for. */
  label?: string;
  /** In place of the edition's colour. */
  tint?: string;
  style?: StyleProp<ViewStyle>;
};

export function Button(props: Props) {
  const {
    title,
    label = title,
    onPress,
    look = 'filled',
    icon,
    busy = false,
    disabled = false,
    isSmall = false,
  } = props;
  const { themeColor } = useEdition();
  const main = props.tint ?? themeColor;
  const ink = look === 'filled' ? color.white : look === 'quiet' ? color.text : main;
  const face = (
    <>
      {icon && <Icon name={icon} size={20} color={ink} />}
      <Text style={[styles.title, isSmall && styles.smallTitle, { color: ink }]} numberOfLines={2}>
        {title}
      </Text>
    </>
  );
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      aria-disabled={disabled}
      disabled={busy || disabled}
      onPress={onPress}
      hitSlop={isSmall ? 6 : undefined}
      style={({ pressed }) => [
        styles.button,
        look === 'filled' && { backgroundColor: main },
        look === 'outlined' && { borderWidth: 1, borderColor: main },
        look === 'quiet' && { backgroundColor: color.line },
        pressed && styles.pressed,
        disabled && styles.disabled,
        isSmall && styles.small,
        props.style,
      ]}
    >
      {busy ? <Turning ink={ink}>{face}</Turning> : face}
    </Pressable>
  );
}

/** Shows a spinner in place of a busy button's text after a moment, except while the user is told or asked something. */
function Turning({ ink, children }: { ink: string; children: ReactNode }) {
  const isTold = useIsTold();
  return useLate(!isTold) ? <ActivityIndicator size="small" color={ink} /> : children;
}

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderRadius: radius.m,
    flexDirection: 'row',
    gap: space.s,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.8 },
  disabled: { opacity: 0.4 },
  small: { minHeight: 34, paddingHorizontal: space.m, paddingVertical: space.xs },
  title: { ...type.body, fontWeight: '600', textAlign: 'center' },
  smallTitle: type.label,
});
