import { type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';

type Props = {
  /** The name under the square; left out if the square's contents say enough. */
  name?: string;
  onPress: () => void;
  /** The address of a picture. */
  icon?: string;
  /** Replaces a picture from the service. */
  drawn?: ImageSourcePropType;
  /** Shown in the square if there is no picture. */
  text?: string;
  /** The square's colour. `isOpen`: it has a frame in place of the colour. */
  ground?: string;
  isOpen?: boolean;
  size?: number;
};

/** A tile is wider than its square by this much. */
export const TILE_MARGIN = 5;

/** A square with its name under it. */
export function Tile({ name = '', onPress, icon, drawn, text, ground, isOpen, size = 75 }: Props) {
  const { themeColor } = useEdition();
  const look = isOpen
    ? { borderWidth: 1, borderColor: themeColor, backgroundColor: color.surface }
    : { backgroundColor: ground || (icon ? color.ground : themeColor) };
  return (
    <Pressable
      role="button"
      aria-expanded={isOpen}
      onPress={onPress}
      style={({ pressed }) => [styles.tile, { width: size + TILE_MARGIN }, pressed && styles.pressed]}
    >
      <View style={[styles.square, { width: size, height: size }, look]}>
        {icon ? <Picture source={icon} contentFit="cover" style={styles.whole} alt="" /> : null}
        {drawn ? <Image source={drawn} tintColor={color.white} resizeMode="contain" style={styles.drawn} /> : null}
        {text ? (
          <Text aria-hidden={name !== ''} numberOfLines={3} style={[styles.text, isOpen && { color: themeColor }]}>
            {text}
          </Text>
        ) : null}
      </View>
      <Text numberOfLines={2} style={[styles.name, { color: themeColor }]}>
        {name}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', gap: space.xs },
  pressed: { opacity: 0.7 },
  square: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center', borderRadius: radius.m },
  whole: { width: '100%', height: '100%' },
  drawn: { width: 45, height: 45 },
  text: { ...type.label, fontWeight: '600', textAlign: 'center', padding: 4, color: color.white },
  /** Always two lines high, so that what lies below doesn't move. */
  name: { ...type.label, lineHeight: 16, height: 32, width: '100%', textAlign: 'center' },
});
