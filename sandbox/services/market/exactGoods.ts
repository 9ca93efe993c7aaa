/*
 * A fixed list of goods with their sellers and prices, and the number of favourites in each half
 * of the market. It holds data and no logic.
 */
import type { Half } from './products.ts';

export type ExactGoods = {
  kind: string;
  sort: string;
  /**
   * Tells entries apart where kind and sort don't: two entries are Madu of the sort Hutan, and
   * differ in title, half and seller.
   */
  title: string;
  half: Half;
  seller: string;
  /**
   * What the entry fixes by itself. An optional field that is left out stays open for whoever
   * reads the list, so a missing quantity doesn't mean 0.
   */
  more: {
    price: number;
    quantity?: number;
    shipping?: string[];
    /**
     * The cart refuses a buyer's own price for a product that doesn't have this set.
     */
    makeOffer?: boolean;
    /** The product has no variants. */
    plain?: boolean;
  };
};

/**
 * One array that all the minimart entries share, so changing it in place would change each of
 * them. The mall entries set no shipping.
 */
const both = ['ncs', 'cod'];

/** Goods that chats and posts mention, in the order in which the market shows them first. */
export const exactGoods: readonly ExactGoods[] = [
  {
    kind: 'Madu',
    sort: 'Hutan',
    title: 'Madu Hutan',
    half: 'mall',
    seller: 'Ratna Dewanti',
    more: { price: 85_000, quantity: 40, plain: true },
  },
  {
    kind: 'Kemeja Batik',
    sort: 'Parang',
    title: 'Kemeja Batik Tulis',
    half: 'mall',
    seller: 'Rina Wulandari',
    more: { price: 185_000 },
  },
  {
    kind: 'Sajadah',
    sort: 'Beludru',
    title: 'Sajadah Beludru',
    half: 'mall',
    seller: 'Nur Hidayah',
    more: { price: 150_000, quantity: 25, plain: true },
  },
  {
    kind: 'Kurma',
    sort: 'Ajwa',
    title: 'Kurma Ajwa',
    half: 'mall',
    seller: 'Ratna Dewanti',
    more: { price: 120_000, quantity: 30, plain: true },
  },
  {
    kind: 'Kopi',
    sort: 'Gayo',
    title: 'Kopi Gayo',
    half: 'minimart',
    seller: 'Fajar Nugroho',
    more: { price: 48_000, quantity: 35, shipping: both, plain: true },
  },
  {
    kind: 'Beras',
    sort: 'Pandan Wangi',
    title: 'Beras Pandan Wangi',
    half: 'minimart',
    seller: 'Lina Marlina',
    more: { price: 75_000, quantity: 20, shipping: both, plain: true },
  },
  {
    kind: 'Madu',
    sort: 'Hutan',
    title: 'Madu Hutan Sumbawa',
    half: 'minimart',
    seller: 'Siti Aminah',
    more: { price: 92_000, quantity: 18, shipping: both, plain: true },
  },
  {
    kind: 'Sepeda',
    sort: 'Lipat',
    title: 'Sepeda Lipat',
    half: 'minimart',
    seller: 'Siti Aminah',
    more: { price: 1_250_000, quantity: 1, shipping: both, makeOffer: true, plain: true },
  },
  {
    kind: 'Tas Anyaman',
    sort: 'Pandan',
    title: 'Tas Anyaman Pandan',
    half: 'minimart',
    seller: 'Siti Aminah',
    more: { price: 95_000, quantity: 5, shipping: both, makeOffer: true, plain: true },
  },
  {
    kind: 'Gula',
    sort: 'Aren',
    title: 'Gula Aren',
    half: 'minimart',
    seller: 'Lina Marlina',
    more: { price: 24_000, quantity: 60, shipping: both, plain: true },
  },
  {
    kind: 'Minyak',
    sort: 'Kelapa',
    title: 'Minyak Kelapa',
    half: 'minimart',
    seller: 'Lina Marlina',
    more: { price: 36_000, quantity: 24, shipping: both, plain: true },
  },
];

/**
 * The type demands a number for each half, so a new half needs an entry here too.
 */
export const favouritesOfSiti: Record<Half, number> = { mall: 34, minimart: 12 };
