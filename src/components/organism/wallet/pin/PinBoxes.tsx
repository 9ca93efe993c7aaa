import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space } from '@/config/theme';
import { PIN_LENGTH } from './usePin';

type Props = {
  pin: string;
  /** Shown for each digit; left out, the digits themselves show. */
  mark?: '●' | '*';
  /** The next digit goes into other boxes. */
  isResting?: boolean;
};

const places = Array.from({ length: PIN_LENGTH }, (_, place) => place);

/** A box for each digit. The next one to fill has the edition's colour. */
export function PinBoxes({ pin, mark, isResting = false }: Props) {
  const { themeColor } = useEdition();
  return (
    <View role="status" aria-label={`${pin.length} / ${PIN_LENGTH}`} style={styles.boxes}>
      {places.map(place => (
        <View key={place} style={[styles.box, place === pin.length && !isResting && { borderColor: themeColor }]}>
          {place < pin.length && <Text style={styles.digit}>{mark ?? pin[place]}</Text>}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  boxes: { flexDirection: 'row', gap: space.m, marginVertical: space.s },
  box: {
    width: 52,
    height: 56,
    borderWidth: 2,
    borderColor: color.line,
    borderRadius: radius.m,
    alignItems: 'center',
    justifyContent: 'center',
  },
  digit: { fontSize: 22, lineHeight: 28, color: color.text },
});
