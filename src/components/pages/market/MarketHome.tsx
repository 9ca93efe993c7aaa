/*
 * Draws a market home from a record that lists its sides and, for each side, the sections in
 * order. One `useMarket` call loads the data for the whole home, and the sections receive that
 * same object. What is drawn is narrowed in steps: the chosen side gives the sections, `useBlocks`
 * may hold back the lower ones, and `firstFailed` picks the one section that carries the failure
 * notice. The page with all categories replaces the sections while it is open, but the headings
 * and the scroll view around it stay.
 */
import { Fragment, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { RefreshScroll } from '@/components/Layout/RefreshScroll';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { usePhotoSearch } from '@/components/organism/market/usePhotoSearch';
import { SessionValidator } from '@/components/organism/session/SessionValidator';
import { lookForShop } from '@/components/organism/session/shop';
import { Text } from '@/components/organism/Text';
import { useLate } from '@/components/organism/useLate';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { lookIfOpen } from '@/components/organism/wallet/payments/lookIfOpen';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useIsDrawn } from '@/platform/firstDrawing';
import { useWords } from '@/translations/words';
import { AllCategories } from './Categories';
import type { MarketBlock, MarketHomeSpec, Side } from './marketHomes';
import { SearchRow } from './SearchRow';
import { answerOf, grids, sections } from './sections';
import { type Market, useMarket } from './useMarket';
import { buyingEntries } from './waysOut';
import { words } from './words';

/** In ms: how long the products wait for the tiles above them. */
const PATIENCE = 1000;

/**
 * The sections to draw now. Those below the tiles wait until the number of tiles is known: they would move when the
 * tiles come.
 */
function useBlocks({ blocks }: Side, { shelves }: Market): readonly MarketBlock[] {
  // `findIndex` gives -1 when the side has no tiles, so `end` becomes 0 and nothing is held back.
  // With the tiles in second place, `end` is 2 and the first two sections are drawn, the tiles
  // included. The wait ends when the shelves arrive, when their loading stops without data, or
  // when `PATIENCE` runs out.
  const end = blocks.findIndex(block => grids.includes(block)) + 1;
  const isOpen = end > 0 && shelves.data === undefined && shelves.isLoading;
  const isLate = useLate(isOpen, PATIENCE);
  return isOpen && !isLate ? blocks.slice(0, end) : blocks;
}

/**
 * The first section that couldn't be loaded. When the market is down all of them fail, and saying it once is enough.
 */
const firstFailed = ({ blocks }: Side, market: Market) =>
  blocks.find(block => {
    // Sections without an entry in `answerOf` depend on no answer and are passed over. An answer
    // that is being loaded again doesn't count as failed, so the notice goes away during a retry.
    const answer = answerOf[block];
    return answer && market[answer].hasFailed && !market[answer].isLoading;
  });

/** A home of the market, as its record describes it. */
export function MarketHome({ home }: { home: MarketHomeSpec }) {
  const { themeColor } = useEdition();
  const market = useMarket(home);
  useOnVisit(() => {
    void lookForShop();
    void lookIfOpen();
  });
  // The session check is mounted only once `isDrawn` is true, which keeps it out of the first
  // drawing.
  const isDrawn = useIsDrawn();
  const { half, mallName, sides } = home;
  const { choosePhoto, photoSheet } = usePhotoSearch(half === 'mall' ? { from: half, mallName } : {});
  // The side is kept as the object itself, and `Headings` finds the shown tab by identity. The
  // objects in `sides` must therefore stay the same between drawings; equal copies would leave no
  // tab marked.
  const [side, setSide] = useState<Side>(sides[0]);
  const [showsAll, setShowsAll] = useState(false);
  const entries = buyingEntries(home);
  const hasHeadings = sides.length > 1;

  const blocks = useBlocks(side, market);
  // The search covers the whole side, also sections that `useBlocks` still holds back. In that
  // case the notice appears together with its section.
  const failed = firstFailed(side, market);

  return (
    <View style={styles.page}>
      {isDrawn && <SessionValidator />}
      {photoSheet}
      <RefreshScroll
        onRefresh={market.refresh}
        showsVerticalScrollIndicator={false}
        overScrollMode="never"
        bounces={false}
        contentContainerStyle={styles.content}
      >
        {hasHeadings && (
          <View style={{ backgroundColor: themeColor }}>
            <Headings sides={sides} shown={side} onChoose={setSide} />
          </View>
        )}
        {market.isRefreshing && <ActivityIndicator color={themeColor} style={styles.refreshing} />}
        {showsAll ? (
          <>
            <View style={styles.search}>
              <SearchRow entries={entries} choosePhoto={choosePhoto} />
            </View>
            <AllCategories
              entries={entries}
              categories={market.shelves.data?.categories ?? []}
              onBack={() => setShowsAll(false)}
            />
          </>
        ) : (
          blocks.map(block => {
            // Sections all get the same props and take from them what they need, so a new kind of
            // section needs an entry in `sections` and no change here.
            const Section = sections[block];
            return (
              <Fragment key={block}>
                <Section {...{ home, side, market, entries, choosePhoto }} onShowAll={() => setShowsAll(true)} />
                {block === failed && <LoadFailure ground="light" onRetry={market.retry} />}
              </Fragment>
            );
          })
        )}
      </RefreshScroll>
    </View>
  );
}

type HeadingProps = { sides: readonly Side[]; shown: Side; onChoose: (side: Side) => void };

/**
 * The label is both the key for the translation and React's key, so two sides of one home can't
 * share a label.
 */
function Headings({ sides, shown, onChoose }: HeadingProps) {
  const w = useWords(words);
  const { themeColor } = useEdition();
  return (
    <View role="tablist" style={styles.headings}>
      {sides.map(side => (
        <Pressable
          key={side.label}
          role="tab"
          aria-selected={side === shown}
          onPress={() => onChoose(side)}
          style={[styles.heading, side === shown && styles.shown]}
        >
          <Text style={[styles.label, side === shown && { color: themeColor }]}>{w(side.label)}</Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The refresh spinner is positioned absolutely and lies above the content, so nothing moves when
 * it comes or goes. The chosen tab has the page's own surface colour and so seems to run into it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { gap: space.m, paddingBottom: space.xl },
  refreshing: { position: 'absolute', top: space.xxl, alignSelf: 'center', zIndex: 1 },
  search: { paddingTop: space.m },
  headings: { flexDirection: 'row' },
  heading: {
    flex: 1,
    minHeight: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
    backgroundColor: color.line,
  },
  shown: { backgroundColor: color.surface },
  label: { ...type.body, fontWeight: '600', color: color.muted },
});
