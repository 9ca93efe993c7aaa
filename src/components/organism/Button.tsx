import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';

type Props = {
  title: string;
  onPress: () => void;
  /** A quiet button takes presses, but doesn't invite them yet. */
  look?: 'filled' | 'outlined' | 'text' | 'quiet';
  icon?: IconName;
  /** Shows a spinner and takes no press. */
  busy?: boolean;
  disabled?: boolean;
  /** In place of the edition's colour. */
  tint?: string;
  style?: StyleProp<ViewStyle>;
};

export function Button({ title, onPress, look = 'filled', icon, busy = false, disabled = false, tint, style }: Props) {
  const { themeColor } = useEdition();
  const main = tint ?? themeColor;
  const ink = look === 'filled' ? color.white : look === 'quiet' ? color.text : main;
  return (
    <Pressable
      role="button"
      aria-label={title}
      aria-busy={busy}
      aria-disabled={disabled}
      disabled={busy || disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        look === 'filled' && { backgroundColor: main },
        look === 'outlined' && { borderWidth: 1, borderColor: main },
        look === 'quiet' && { backgroundColor: color.line },
        pressed && styles.pressed,
        disabled && styles.disabled,
        style,
      ]}
    >
      {busy ? (
        <ActivityIndicator size="small" color={ink} />
      ) : (
        <>
          {icon && <Icon name={icon} size={20} color={ink} />}
          <Text style={[styles.title, { color: ink }]} numberOfLines={2}>
            {title}
          </Text>
        </>
      )}
    </Pressable>
  );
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
  title: { ...type.body, fontWeight: '600', textAlign: 'center' },
});
