import { type ImageSourcePropType, Pressable, StyleSheet } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, fieldFrame, space } from '@/config/theme';

type Props = { logo: ImageSourcePropType; text: string; isOpen: boolean; onPress: () => void };

/** The typed amount. A tap opens the keypad, or closes it. */
export function AmountBox({ logo, text, isOpen, onPress }: Props) {
  const { themeColor } = useEdition();
  return (
    <Pressable
      role="button"
      aria-label={`Rp. ${text || '0.00'}`}
      aria-expanded={isOpen}
      onPress={onPress}
      style={[styles.box, isOpen && { borderColor: themeColor }]}
    >
      <Image source={logo} style={styles.logo} resizeMode="contain" alt="" />
      <Text style={styles.currency}>Rp.</Text>
      <Text style={[styles.amount, !text && styles.none]} numberOfLines={1} adjustsFontSizeToFit>
        {text || '0.00'}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { ...fieldFrame, minHeight: 56, gap: space.s },
  logo: { width: 28, height: 28 },
  currency: { fontSize: 17, lineHeight: 24, color: color.muted },
  amount: { flex: 1, fontSize: 28, lineHeight: 34, fontWeight: '700', color: color.text, textAlign: 'right' },
  none: { color: color.muted },
});
