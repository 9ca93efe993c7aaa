/*
 * Draws the market's category tiles in two forms: a short strip that scrolls sideways, and a grid
 * with all of them. Both begin with the same two tiles of the user's own and build the rest with
 * `tilesOf`, so a tile leads to the same place in either form. Where a press goes is decided by
 * the `entries` handed in and carried out by `takeWay`. The strip reports a wish for the whole
 * list through `onShowAll`, and the grid reports the way back through `onBack`; the parent holds
 * the state between them.
 */
import { type ReactNode, useDeferredValue } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { HeaderButton } from '@/components/Layout/ScreenHeader';
import { BackPressHandler } from '@/components/organism/BackPressHandler';
import type { Category } from '@/components/organism/market/catalogue';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { TILE_MARGIN, Tile } from './Tile';
import { type BuyingEntries, takeWay } from './waysOut';
import { words } from './words';

/** The number of categories in the strip. If there are more, a tile leads to all of them. */
const SHOWN = 9;

/** The number of tiles that a phone has room for. The others are drawn right after them. */
const IN_SIGHT = 3;

/** The two tiles before all others. */
export function OwnTiles({ entries, size }: { entries: BuyingEntries; size?: number }) {
  const w = useWords(words);
  return (
    <>
      <Tile
        name={w('favourites')}
        drawn={require('@/resource/icons/inst_like.png')}
        size={size}
        onPress={() => takeWay(entries.favourites)}
      />
      <Tile
        name={w('orders')}
        drawn={require('@/resource/icons/orders.png')}
        size={size}
        onPress={() => takeWay(entries.orders)}
      />
    </>
  );
}

type Props = { entries: BuyingEntries; categories: readonly Category[] };

/**
 * A plain function and not a component, so it must not call hooks. Without a `size`, the tiles
 * fall back to the default of `Tile`, 75. The way out is worked out at the press, not while
 * drawing.
 */
const tilesOf = ({ entries, categories }: Props, size?: number) =>
  categories.map((category, index) => (
    <Tile
      // biome-ignore lint/suspicious/noArrayIndexKey: the list is always replaced as a whole
      key={index}
      name={category.name}
      icon={category.icon}
      ground={category.color}
      size={size}
      onPress={() => takeWay(entries.category(category))}
    />
  ));

export function CategoryStrip({ onShowAll, ...props }: Props & { onShowAll: () => void }) {
  const w = useWords(words);
  const { entries, categories } = props;
  // When the categories arrive, the deferred value is still false for one drawing, so 3 tiles come
  // first and the rest follow in a second, less urgent one. With 12 categories that means 3, then
  // 9 and the tile for all; with exactly 9, no extra tile appears.
  const isWhole = useDeferredValue(categories.length > 0);
  return (
    <TileStrip>
      <OwnTiles entries={entries} />
      {tilesOf({ entries, categories: categories.slice(0, isWhole ? SHOWN : IN_SIGHT) })}
      {isWhole && categories.length > SHOWN && <Tile text={w('showAllCategory')} onPress={onShowAll} />}
    </TileStrip>
  );
}

/** Tiles side by side. */
export const TileStrip = ({ children }: { children: ReactNode }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
    {children}
  </ScrollView>
);

/** The page with all categories. It covers the home until the user goes back. */
export function AllCategories({ onBack, ...props }: Props & { onBack: () => void }) {
  const w = useWords(words);
  const t = useText('app');
  const { themeColor } = useEdition();
  const { width } = useWindowDimensions();
  // Four tiles in a row leave five equal gaps: three between them and one at each side. At a width
  // of 400, `size` is 76 and a tile 81 wide, so 400 - 324 = 76 remains and each gap is 15.2.
  // `TILE_MARGIN` must be counted, or the fourth tile would wrap. Above 560 the grid stops
  // growing.
  const whole = Math.min(width, 560);
  const size = whole * 0.19;
  const gap = (whole - 4 * (size + TILE_MARGIN)) / 5;
  // In React Native, a listener for the back key returns true to say that the press has been dealt
  // with; otherwise the press would go on to the next listener. The button in the title needs no
  // such answer and calls `onBack` directly.
  const back = () => {
    onBack();
    return true;
  };
  return (
    <BackPressHandler onBack={back}>
      <View style={styles.title}>
        <HeaderButton label={t('back')} color={themeColor} onPress={onBack} />
        <Text role="heading" style={[styles.heading, { color: themeColor }]}>
          {w('allMallCategories')}
        </Text>
      </View>
      <View style={[styles.grid, { width: whole, paddingHorizontal: gap, columnGap: gap }]}>
        <OwnTiles entries={props.entries} size={size} />
        {tilesOf(props, size)}
      </View>
    </BackPressHandler>
  );
}

const styles = StyleSheet.create({
  strip: { gap: space.s, paddingHorizontal: space.m },
  title: { flexDirection: 'row', alignItems: 'center' },
  heading: { ...type.heading },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignSelf: 'center',
    rowGap: space.m,
  },
});
