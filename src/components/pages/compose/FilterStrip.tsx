/*
 * Shows a photo's filters as a row of tiles that behaves like a group of radio buttons. The parent
 * owns the choice: a press reports the index of a tile, and the new `chosen` comes back as a prop,
 * which marks the tile and moves the strip.
 */
import { type ComponentRef, useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';

/** A photo with one of the filters. */
export type FilterVariant = { image: string; name: string };

/**
 * Used by the styles and by the scrolling below, which works out a tile's position from this and
 * the gap.
 */
const WIDTH = 100;
const GAP = space.s;

/**
 * Names of up to 12 characters stay whole; "Monochromatic", with 13, becomes "Monochroma...".
 * Screen readers get the full name from the tile's label.
 */
const shortened = (name: string) => (name.length > 12 ? `${name.slice(0, 10)}...` : name);

type Props = {
  /**
   * Names must differ within one list, because they are the keys of the tiles.
   */
  filters: readonly FilterVariant[];
  /** The index of the photo's filter. */
  chosen: number;
  onChoose: (place: number) => void;
};

/** The filters of a photo, side by side. The chosen one scrolls into view. */
export function FilterStrip({ filters, chosen, onChoose }: Props) {
  const { themeColor } = useEdition();
  const strip = useRef<ComponentRef<typeof ScrollView>>(null);
  useEffect(() => {
    // Scrolls to the tile before the chosen one, so that a neighbour stays visible on the left.
    // For index 3 that is twice the width plus gap. It also runs on first showing, for a filter
    // that is already chosen.
    strip.current?.scrollTo({ x: (chosen - 1) * (WIDTH + GAP), animated: true });
  }, [chosen]);
  return (
    <ScrollView
      ref={strip}
      horizontal
      role="radiogroup"
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.tiles}
    >
      {filters.map(({ image, name }, place) => {
        const isChosen = place === chosen;
        return (
          <Pressable
            key={name}
            role="radio"
            aria-label={name}
            aria-checked={isChosen}
            onPress={() => onChoose(place)}
            style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
          >
            <Text numberOfLines={1} style={[styles.name, isChosen && { color: themeColor, fontWeight: 'bold' }]}>
              {shortened(name)}
            </Text>
            <View style={[styles.frame, isChosen && { borderColor: themeColor }]}>
              <Picture source={image} contentFit="cover" alt="" style={styles.picture} />
            </View>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

/**
 * The frame has a transparent border from the start, so choosing a tile changes its colour without
 * shifting the picture. `flexGrow: 0` keeps the strip from taking the spare height of its parent.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  tiles: { gap: GAP, padding: space.l },
  tile: { width: WIDTH, gap: space.xs },
  pressed: { opacity: 0.65 },
  name: { ...type.label, color: color.muted, textAlign: 'center' },
  frame: { height: WIDTH, padding: 2, borderWidth: 2, borderColor: 'transparent', borderRadius: radius.m },
  picture: { flex: 1, borderRadius: radius.s, backgroundColor: color.line },
});
