/*
 * Draws four rows of three keys and hands each press to the page, which has to hold what was
 * typed, as the pad keeps no state. A string in `rows` is React key, face and value at once, with
 * two exceptions. `delete` shows a picture and calls `onDelete`, and an empty string is a disabled
 * place that screen readers skip.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { color, radius, space } from '@/config/theme';
import { useText } from '@/translations/useText';

type Props = {
  /**
   * Gets one character: `0` to `9`, or `.` if `hasPoint` is set. The pad doesn't check length or a
   * second point.
   */
  onDigit: (digit: string) => void;
  onDelete: () => void;
  /** Shows a key for the decimal point; without it the place stays empty. */
  hasPoint?: boolean;
  /** Lower keys, for a page that shows other things too. */
  isLow?: boolean;
};

/** A keypad of the app itself, so that no other keyboard learns what is typed. */
export function Keypad({ onDigit, onDelete, hasPoint = false, isLow = false }: Props) {
  const t = useText('app');
  // The empty string keeps its third of the last row, so `0` stays in the middle column with or
  // without the point.
  const rows = [
    ['1', '2', '3'],
    ['4', '5', '6'],
    ['7', '8', '9'],
    [hasPoint ? '.' : '', '0', 'delete'],
  ];
  return (
    <View style={styles.pad}>
      {rows.map(row => (
        <View key={row.join()} style={styles.row}>
          {row.map(key => (
            <Pressable
              key={key}
              role={key ? 'button' : undefined}
              aria-label={key === 'delete' ? t('deleteDigit') : key || undefined}
              aria-hidden={!key}
              disabled={!key}
              onPress={() => (key === 'delete' ? onDelete() : onDigit(key))}
              style={({ pressed }) => [styles.key, isLow && styles.low, pressed && styles.pressed]}
            >
              {key === 'delete' ? (
                <Image source={require('@/resource/icons/deleteKeypad.png')} style={styles.icon} resizeMode="contain" />
              ) : (
                <Text style={styles.digit}>{key}</Text>
              )}
            </Pressable>
          ))}
        </View>
      ))}
    </View>
  );
}

/**
 * `low` comes after `key` in the style list, so its 50 replaces the 64: four rows take 200 instead
 * of 256.
 */
const styles = StyleSheet.create({
  pad: { width: '100%', maxWidth: 400, alignSelf: 'center', padding: space.s },
  row: { flexDirection: 'row' },
  key: { flex: 1, height: 64, alignItems: 'center', justifyContent: 'center', borderRadius: radius.l },
  low: { height: 50 },
  pressed: { backgroundColor: color.line },
  digit: { fontSize: 28, lineHeight: 34, color: color.text },
  icon: { width: 28, height: 28 },
});
