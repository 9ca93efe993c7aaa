import { call } from '@/api/call';
import { at } from '@/api/read';
import { edition } from '@/config/edition';
import { store } from '@/store/store';

/** How many products a page of a list has. */
export const PAGE_SIZE = 10;

/** What a list is asked for. A field that is left out isn't sent either. */
export type CatalogueQuery = {
  productsFrom: 'mall' | 'minimart';
  /** Counted from 1. */
  page?: number;
  /** Words that the products' names have. */
  name?: string;
  category?: string;
  subCategory?: string;
  /** One of the partner malls. */
  mallName?: string;
  /** Where the goods have to come from. */
  zipCode?: string;
};

/** Each list has an address for guests too. */
const lists = {
  products: { user: 'market.productList', guest: 'market.openProductList' },
  topRated: { user: 'market.topProductList', guest: 'market.openTopProductList' },
} as const;

const viewer = () => (store.getState().auth.isLoggedIn ? 'user' : 'guest');

/** Products page by page; a page without any is behind the last one. */
export function askProducts(query: CatalogueQuery, signal?: AbortSignal, list: keyof typeof lists = 'products') {
  const { page = 1, name = '', category = '', ...rest } = query;
  const body = { page, pageLimit: PAGE_SIZE, name, category, ...rest, appName: edition().variant };
  return call(lists[list][viewer()], { body, signal });
}

export const askCategories = (signal?: AbortSignal) =>
  viewer() === 'user'
    ? call('market.category', { signal })
    : call('market.openCategory', { query: { forApp: edition().variant }, signal });

/** The banners and categories of the edition's mall, or of a partner's. */
export const askMallPage = (mallName?: string, signal?: AbortSignal) =>
  call('market.mallPageDetails', { query: { forApp: edition().variant, ...(mallName && { mallName }) }, signal });

export const askStores = (signal?: AbortSignal) =>
  call('market.getStores', { query: { forApp: edition().variant }, signal });

/** Products with the user's heart, page by page. */
export const askFavourites = (productsFrom: 'mall' | 'minimart', page: number, signal?: AbortSignal) =>
  call('market.getFavoritesProduct', { query: { productsFrom, page, pageLimit: PAGE_SIZE }, signal });

/** A list of an answer; nothing from a refusal, since that says nothing about the list. */
export function listOf(reply: unknown, field: string): unknown[] | undefined {
  if (at(reply, 'success') !== true) return undefined;
  const found = at(reply, field);
  return Array.isArray(found) ? found : [];
}
