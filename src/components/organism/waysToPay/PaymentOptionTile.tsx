import { type ImageSourcePropType, Pressable, StyleSheet } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';

type Props = {
  name: string;
  /** The name that is shown, if not `name`: the signs of banks look alike. */
  label?: string;
  image: ImageSourcePropType;
  /** The name of the chosen one. */
  selectedItem: string;
  isDisabled?: boolean;
  onPress: (name: string) => void;
};

/** A way to pay, with its picture. */
export function PaymentOptionTile({ name, label = name, image, selectedItem, isDisabled = false, onPress }: Props) {
  const { themeColor } = useEdition();
  const isChosen = name === selectedItem;
  return (
    <Pressable
      role="radio"
      aria-label={label}
      aria-checked={isChosen}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      onPress={() => onPress(name)}
      style={({ pressed }) => [
        styles.tile,
        isChosen && [styles.chosen, { borderColor: themeColor }],
        pressed && styles.pressed,
        isDisabled && styles.disabled,
      ]}
    >
      <Image source={image} style={styles.image} resizeMode="contain" alt="" />
      <Text numberOfLines={2} style={styles.label}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tile: {
    width: 104,
    minHeight: 88,
    paddingHorizontal: space.s,
    paddingVertical: space.m,
    gap: space.xs,
    alignItems: 'center',
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.m,
    backgroundColor: color.surface,
  },
  chosen: { borderWidth: 2, elevation: 3, boxShadow: '0 2px 6px rgba(0, 0, 0, 0.15)' },
  pressed: { backgroundColor: color.ground },
  disabled: { opacity: 0.5 },
  image: { width: 56, height: 40 },
  label: { ...type.small, color: color.text, textAlign: 'center' },
});
