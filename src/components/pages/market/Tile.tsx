import { type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';

type Props = {
  /** Under the square, unless what stands in it says enough. */
  name?: string;
  onPress: () => void;
  /** The address of a picture. */
  icon?: string;
  /** In place of a picture from the service. */
  drawn?: ImageSourcePropType;
  /** Stands in the square where there is neither. */
  text?: string;
  /** The square's own colour, and whether it has a frame in place of it. */
  ground?: string;
  isOpen?: boolean;
  size?: number;
};

/** By so much a tile is wider than its square. */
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
  /** Two lines, so that what lies below stays where it is. */
  name: { ...type.label, lineHeight: 16, height: 32, width: '100%', textAlign: 'center' },
});
