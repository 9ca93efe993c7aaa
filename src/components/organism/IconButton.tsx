import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Icon, type IconName } from './Icon';

type Props = {
  icon: IconName;
  /** The button's name for screen readers and tests. */
  label: string;
  onPress: () => void;
  size?: number;
  color?: string;
  disabled?: boolean;
  /** The state of a button that switches something on and off. */
  isOn?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function IconButton({ icon, label, onPress, size = 24, color, disabled, isOn, style }: Props) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      aria-pressed={isOn}
      accessibilityState={{ selected: isOn }}
      disabled={disabled}
      // Called without the press event: some callers hand in functions with other parameters.
      onPress={() => onPress()}
      style={({ pressed }) => [styles.button, (pressed || disabled) && styles.faded, style]}
    >
      <Icon name={icon} size={size} color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  faded: { opacity: 0.5 },
});
