/*
 * Draws the sections of the market homes, with one function for each block name and the same props
 * for all of them. Data come from the answers in market, and links go out through takeWay, which
 * checks their conditions at the press. Part covers the time before an answer, while sections
 * without it pass on an empty list or decide for themselves. The answerOf and grids tables
 * describe the sections for the code that lays them out, and have to be kept in step with the
 * sections record.
 */
import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { IconButton } from '@/components/organism/IconButton';
import { IconGrid } from '@/components/organism/IconGrid';
import { Image } from '@/components/organism/Image';
import type { useReply } from '@/components/organism/loading/useReply';
import { ProductStrip } from '@/components/organism/market/ProductStrip';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { CategoryStrip } from './Categories';
import { MallHeader } from './MallHeader';
import type { MarketBlock, MarketHomeSpec, Side } from './marketHomes';
import { SearchRow } from './SearchRow';
import { StoreStrip } from './Stores';
import { forgetPostalCode, type Market } from './useMarket';
import { type BuyingEntries, sellingEntries, takeWay, type WayOut } from './waysOut';
import { words } from './words';

type Props = {
  home: MarketHomeSpec;
  side: Side;
  market: Market;
  entries: BuyingEntries;
  choosePhoto: () => void;
  onShowAll: () => void;
};

/**
 * Only these two fields are needed, so the shelves fit as well, although their data may be those
 * stored at the last visit.
 */
type Answer<Data> = Pick<ReturnType<typeof useReply<Data>>, 'data' | 'isLoading'>;

type PartProps<Data> = {
  answer: Answer<Data>;
  /** The height that is kept free until the answer comes. */
  height: number;
  children: (data: Data) => ReactNode;
};

/** Draws a part of the page from an answer, and a spinner until it has come. */
function Part<Data>({ answer: { data, isLoading }, height, children }: PartProps<Data>) {
  // Data win over loading, so a refresh keeps the old content on the page. An empty list counts as
  // data and is drawn. After a failure without data both checks are false and nothing is drawn.
  if (data !== undefined) return children(data);
  return (
    isLoading && (
      <View style={{ height }}>
        <Waiting />
      </View>
    )
  );
}

const grid = { columns: 3, spread: 'left', titleWidth: 80, titleLines: 2 } as const;

/** In points: the heights that are kept free for answers. */
const TILES = 300;
const PRODUCTS = 300;

/**
 * The label is also the React key, so it must be unique within a row.
 */
type ButtonRow = readonly { label: keyof typeof words; entry: WayOut }[];

/**
 * The conditions of an entry are checked when it is pressed, so a login after drawing counts.
 */
function Buttons({ buttons }: { buttons: ButtonRow }) {
  const w = useWords(words);
  return (
    <View style={styles.buttons}>
      {buttons.map(({ label, entry }) => (
        <Button key={label} title={w(label)} look="outlined" onPress={() => takeWay(entry)} style={styles.button} />
      ))}
    </View>
  );
}

function Reward({ icon, label }: { icon: ImageSourcePropType; label: 'rewards' | 'points' }) {
  const w = useWords(words);
  const { themeColor } = useEdition();
  return (
    <View style={[styles.reward, { borderColor: themeColor }]}>
      <Image source={icon} style={styles.rewardIcon} resizeMode="contain" alt="" />
      <Text style={styles.rewardText}>{w(label)}</Text>
    </View>
  );
}

/**
 * Before the shelves arrive the list is empty, and the buttons work all the same. The listing
 * argument picks the conditions: "listing" needs only a shop, "ownListing" asks for an account
 * first.
 */
function sellingButtons({ side, market }: Props, listing: 'listing' | 'ownListing') {
  const selling = sellingEntries(market.shelves.data?.[side.shelf] ?? []);
  return (
    <Buttons
      buttons={[
        { label: 'myListing', entry: selling[listing] },
        { label: 'orderRecieved', entry: selling.received },
      ]}
    />
  );
}

type Strip = {
  /**
   * Names both the field of market to draw and the kind of products in it.
   */
  answer: 'products' | 'topRated';
  title?: keyof typeof words;
  more: keyof typeof words;
  /** The list that opens from the heading. */
  desc?: 'products' | 'topRated';
};

/**
 * Without a title the strip gets an empty one. Without desc, as in the deals, the full list opens
 * with no kind given.
 */
function Products({ home, market, entries, answer, title, more, desc }: Props & Strip) {
  const w = useWords(words);
  return (
    <Part answer={market[answer]} height={PRODUCTS}>
      {products => (
        <ProductStrip
          title={title ? w(title) : ''}
          productList={products}
          productsFrom={home.half}
          more={{ label: w(more), onPress: () => takeWay(entries.more(desc)) }}
        />
      )}
    </Part>
  );
}

/** The answer that each section draws. */
export const answerOf: Partial<Record<MarketBlock, 'shelves' | 'stores' | 'products' | 'topRated'>> = {
  strip: 'shelves',
  grid: 'shelves',
  sellGrid: 'shelves',
  parts: 'shelves',
  banner: 'shelves',
  stores: 'stores',
  deals: 'products',
  newest: 'products',
  topRated: 'topRated',
};

/** Sections whose height depends on their number of tiles. */
export const grids: readonly MarketBlock[] = ['grid', 'sellGrid', 'parts'];

/** How each section of the homes' records is drawn. */
export const sections: Record<MarketBlock, (props: Props) => ReactNode> = {
  // Banners stay undefined while the answer is awaited and become an empty list once it has
  // failed, so the header can tell the two apart. Banners from the stored answer are used even
  // after a failure.
  header: ({ home, market, entries, choosePhoto }) => (
    <MallHeader banners={market.shelves.data?.upperBanners ?? (market.shelves.hasFailed ? [] : undefined)}>
      <SearchRow entries={entries} choosePhoto={choosePhoto} basket={home.half} />
    </MallHeader>
  ),

  // The hooks run before the early return, so their order stays the same when the postal code is
  // set or forgotten.
  postalCode: function PostalCode() {
    const w = useWords(words);
    const { themeColor } = useEdition();
    const postalCode = useAppSelector(({ marketplace }) => marketplace.userPostalCode);
    if (!postalCode) return null;
    return (
      <View style={styles.postalCode}>
        <Text style={[styles.postalText, { color: themeColor }]}>
          {w('productFromText')} {postalCode}
        </Text>
        <IconButton icon="close" size={20} label={w('fromEverywhere')} color={themeColor} onPress={forgetPostalCode} />
      </View>
    );
  },

  // Unlike the row in the header, this one is given hasPlace.
  searchRow: ({ home, entries, choosePhoto }) => (
    <View style={styles.onTop}>
      <SearchRow entries={entries} choosePhoto={choosePhoto} basket={home.half} hasPlace />
    </View>
  ),

  question: function Question() {
    const w = useWords(words);
    return <Text style={styles.question}>{w('sellingText')}</Text>;
  },

  // Both links need an account, so guests are asked to log in instead.
  buying: ({ entries }) => (
    <Buttons
      buttons={[
        { label: 'favourites', entry: entries.favourites },
        { label: 'orders', entry: entries.orders },
      ]}
    />
  ),

  // The minimart has a separate side for selling, and its listing button checks only for a shop.
  selling: props => sellingButtons(props, 'listing'),
  // Here buying and selling share one side, so guests have to meet the request to log in before
  // the one about a shop.
  sellingToo: props => sellingButtons(props, 'ownListing'),

  // Gets an empty list until the shelves come, and so shows no spinner of its own.
  strip: ({ market, entries, onShowAll }) => (
    <CategoryStrip entries={entries} categories={market.shelves.data?.categories ?? []} onShowAll={onShowAll} />
  ),

  // For guests the answer is an empty list, even on a home with stores.
  stores: ({ market, entries }) => <StoreStrip entries={entries} stores={market.stores.data ?? []} />,

  // A category named Favourites or Orders leads to the page of that button, not to a product list.
  grid: ({ market, entries }) => (
    <Part answer={market.shelves} height={TILES}>
      {({ categories }) => (
        <IconGrid icons={categories} layout={grid} onPress={category => takeWay(entries.category(category))} />
      )}
    </Part>
  ),

  // The entry is built at the press, so whether the user has a shop, and thus whether the sale is
  // reported, is decided then and not while drawing.
  sellGrid: ({ market }) => (
    <Part answer={market.shelves} height={TILES}>
      {({ categories }) => (
        <IconGrid
          icons={categories}
          layout={grid}
          onPress={category => takeWay(sellingEntries(categories).sellIn(category))}
        />
      )}
    </Part>
  ),

  // One section serves both sides of the delivery home, and the shelf tells which: food shows the
  // parts of its categories and a tile for selling, express shows its own parts only.
  parts: function Parts({ side, market, entries }) {
    const w = useWords(words);
    const isFood = side.shelf === 'foodCategories';
    return (
      <Part answer={market.shelves} height={TILES}>
        {({ foodCategories, expressCategories }) => {
          // Food parts are nested one level down and are joined into one list: Drinks with Tea
          // inside gives the single tile Tea, not a tile for Drinks.
          const parts = isFood ? foodCategories.flatMap(({ subCategories }) => subCategories) : expressCategories;
          const { sell } = sellingEntries(foodCategories);
          // An empty icon needs the fallback as much as a missing one, hence || and not ??. The
          // entry travels with the tile, so onPress needs no lookup.
          const tiles = parts.map(part => ({
            ...part,
            icon: part.icon || settings.links.shopStall,
            entry: entries.part(part),
          }));
          // Selling starts with the first food category. If there is none, the item is undefined
          // and the listing page still opens.
          const plus = { name: '+', label: w('newListing'), glyph: 'plus' as const, entry: sell(foodCategories[0]) };
          return (
            <IconGrid icons={isFood ? [...tiles, plus] : tiles} layout={grid} onPress={({ entry }) => takeWay(entry)} />
          );
        }}
      </Part>
    );
  },

  banner: function Banner({ market }) {
    const t = useText('app');
    const { data, isLoading } = market.shelves;
    const address = data?.lowerBanners[0];
    // The box is kept free only while the first answer is loading. Once data have come without a
    // lower banner, or loading has ended without data, the section disappears.
    if (!address && (data || !isLoading)) return null;
    return (
      <View style={styles.banner}>
        {address && <Picture source={address} contentFit="cover" style={styles.whole} alt={t('announcement')} />}
      </View>
    );
  },

  // Passes no desc, so its list opens without a kind, unlike the two product sections below.
  deals: props => <Products {...props} answer="products" title="superDeal" more="more" />,

  // These two are plain labels and lead nowhere.
  rewards: () => (
    <View style={styles.buttons}>
      <Reward icon={require('@/resource/icons/voucher.png')} label="rewards" />
      <Reward icon={require('@/resource/icons/coins.png')} label="points" />
    </View>
  ),

  // Has no title, and draws the same products answer as the deals.
  newest: props => <Products {...props} answer="products" more="shortMore" desc="products" />,
  topRated: props => <Products {...props} answer="topRated" title="topRateProduct" more="shortMore" desc="topRated" />,
};

/**
 * The banner's fixed height holds its place before the picture loads, and its hidden overflow cuts
 * the picture to the rounded corners.
 */
const styles = StyleSheet.create({
  postalCode: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.m },
  postalText: { ...type.body, flex: 1, fontWeight: '600' },
  question: { ...type.heading, color: color.text, textAlign: 'center', paddingTop: space.m },
  onTop: { paddingTop: space.m },
  buttons: { flexDirection: 'row', gap: space.m, paddingHorizontal: space.m },
  button: { flex: 1, minHeight: 44 },
  reward: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    padding: space.m,
    borderWidth: 1,
    borderRadius: radius.m,
  },
  rewardIcon: { width: 28, height: 28 },
  rewardText: { ...type.label, flex: 1, color: color.text },
  banner: { height: 180, marginHorizontal: 10, overflow: 'hidden', borderRadius: radius.l, backgroundColor: '#dcdcdc' },
  whole: { width: '100%', height: '100%' },
});
