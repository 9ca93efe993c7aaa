/*
 * Describes each market home as plain data, so that a new home needs a record and no new
 * component. The half, mallName and hasStores fields decide what useMarket requests, while half,
 * mallName and orders decide where buyingEntries leads. The blocks of a side name entries of the
 * sections record, which draws them.
 */
import type { Half } from '@/components/organism/market/halves';
import type { words } from './words';

/** The sections of a home, from top to bottom. */
export type MarketBlock =
  | 'header'
  | 'postalCode'
  | 'searchRow'
  | 'question'
  | 'buying'
  | 'selling'
  | 'sellingToo'
  | 'strip'
  | 'stores'
  | 'grid'
  | 'sellGrid'
  | 'parts'
  | 'banner'
  | 'deals'
  | 'rewards'
  | 'newest'
  | 'topRated';

/** The sections under one heading of a home. */
export type Side = {
  label: keyof typeof words;
  /** The service's list for the tiles. */
  shelf: 'categories' | 'foodCategories' | 'expressCategories';
  /**
   * A new name must also be added to sections, whose type demands a drawing for each block.
   */
  blocks: readonly MarketBlock[];
};

export type MarketHomeSpec = {
  half: Half;
  /** The service's name of a partner's mall. */
  mallName?: string;
  /** A single side has no heading. */
  sides: readonly [Side, ...Side[]];
  /**
   * The page that opens from the Orders button and from a category called Orders.
   */
  orders: 'MallPurchaseHistory' | 'PurchaseHistory';
  /**
   * Stores are requested only if the user is logged in too.
   */
  hasStores?: true;
};

/**
 * The base of the other malls. A spread replaces sides as a whole, so an override must list all
 * its blocks.
 */
const mall: MarketHomeSpec = {
  half: 'mall',
  sides: [{ label: 'buy', shelf: 'categories', blocks: ['header', 'strip', 'banner', 'deals'] }],
  orders: 'MallPurchaseHistory',
};

/**
 * Both sides share these blocks; only their shelf changes what the parts section shows.
 */
const delivery = ['postalCode', 'searchRow', 'buying', 'sellingToo', 'parts', 'newest', 'topRated'] as const;

export const marketHomes = {
  mall,
  pariwisata: { ...mall, mallName: 'pariwisata' },
  koperasi: { ...mall, mallName: 'koperasiSabrel' },
  trevik: { ...mall, mallName: 'trevik' },
  combined: {
    ...mall,
    sides: [{ label: 'buy', shelf: 'categories', blocks: ['searchRow', 'buying', 'grid', 'banner', 'deals'] }],
  },
  shop: {
    ...mall,
    sides: [{ label: 'buy', shelf: 'categories', blocks: ['header', 'stores', 'banner', 'rewards'] }],
    orders: 'PurchaseHistory',
    hasStores: true,
  },
  minimart: {
    half: 'minimart',
    sides: [
      {
        label: 'buy',
        shelf: 'categories',
        blocks: ['postalCode', 'searchRow', 'buying', 'grid', 'newest', 'topRated'],
      },
      { label: 'sell', shelf: 'categories', blocks: ['postalCode', 'question', 'selling', 'sellGrid'] },
    ],
    orders: 'MallPurchaseHistory',
  },
  delivery: {
    half: 'minimart',
    sides: [
      { label: 'food', shelf: 'foodCategories', blocks: delivery },
      { label: 'express', shelf: 'expressCategories', blocks: delivery },
    ],
    orders: 'MallPurchaseHistory',
  },
} as const satisfies Record<string, MarketHomeSpec>;
