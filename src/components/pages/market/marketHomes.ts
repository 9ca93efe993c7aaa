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

/** What stands under one of a home's headings. */
export type Side = {
  label: keyof typeof words;
  /** Which of the service's lists its tiles are from. */
  shelf: 'categories' | 'foodCategories' | 'expressCategories';
  blocks: readonly MarketBlock[];
};

export type MarketHomeSpec = {
  half: Half;
  /** A partner's mall, by the name that the service has for it. */
  mallName?: string;
  /** A single one has no heading. */
  sides: readonly [Side, ...Side[]];
  orders: 'MallPurchaseHistory' | 'PurchaseHistory';
  hasStores?: true;
};

const mall: MarketHomeSpec = {
  half: 'mall',
  sides: [{ label: 'buy', shelf: 'categories', blocks: ['header', 'strip', 'banner', 'deals'] }],
  orders: 'MallPurchaseHistory',
};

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
