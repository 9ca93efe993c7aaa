/*
 * Collects the texts of the market pages in one table, in English (en) and Indonesian (id). Some
 * entries come from the translations of the market home, some are written out here, and some have
 * one wording for both languages.
 */
import { MarketPlaceHome } from '@/translations/texts/MarketPlaceHome';

/**
 * These go into the table unchanged and under the same keys, so a key renamed there has to be
 * renamed here too.
 */
const { lookingFor, superDeal, more, buy, sell, sellingText, myListing, orderRecieved } = MarketPlaceHome;
const { productFromText, topRateProduct, showAllCategory, allMallCategories } = MarketPlaceHome;

/** The same in every language. */
const always = (word: string) => ({ en: word, id: word });

export const words = {
  lookingFor,
  superDeal,
  more,
  buy,
  sell,
  sellingText,
  myListing,
  orderRecieved,
  productFromText,
  topRateProduct,
  showAllCategory,
  allMallCategories,
  favourites: always('Favourites'),
  orders: always('Orders'),
  food: always('Hantar Makanan'),
  express: always('Hantar Express'),
  shortMore: always('More'),
  backToStores: always('Back'),
  selectPart: always('Select Sub-category'),
  rewards: always('Store Rewards: 723'),
  points: always('Lumi Points: 450'),
  place: { en: 'Choose your location', id: 'Pilih lokasi Anda' },
  byPhoto: { en: 'Search by photo', id: 'Cari dengan foto' },
  fromEverywhere: { en: 'Show products from everywhere', id: 'Tampilkan produk dari semua tempat' },
  newListing: { en: 'Sell something', id: 'Jual barang' },
};
