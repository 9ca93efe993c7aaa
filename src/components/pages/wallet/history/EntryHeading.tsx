/*
 * Draws a pressable heading whose chevron points up while its part is open and down while it is
 * closed. It keeps no state: the parent passes isOpen and has to change it in answer to onPress,
 * or a press leaves the heading as it was.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';

/**
 * isOpen also feeds aria-expanded, so a screen reader tells the same state as the chevron.
 */
type Props = { label: string; isOpen: boolean; onPress: () => void };

/** The heading of a part of the history. A press opens or closes the part. */
export const EntryHeading = ({ label, isOpen, onPress }: Props) => (
  <Pressable
    role="button"
    aria-expanded={isOpen}
    onPress={onPress}
    style={({ pressed }) => [styles.heading, pressed && styles.pressed]}
  >
    <Text style={styles.label}>{label}</Text>
    <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} color={color.muted} />
  </Pressable>
);

const styles = StyleSheet.create({
  heading: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.s,
    paddingHorizontal: space.l,
    borderBottomWidth: 1,
    borderBottomColor: color.line,
  },
  pressed: { backgroundColor: color.ground },
  label: { ...type.body, fontWeight: 'bold', color: color.text, flexShrink: 1 },
});
