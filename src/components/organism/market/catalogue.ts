import { ask, call } from '@/api/call';
import { at, isRecord, list, text } from '@/api/read';
import { edition } from '@/config/edition';
import { store } from '@/store/store';
import type { Half } from './halves';
import { followHearts } from './knownHearts';
import { followProducts, tellGone } from './latest';
import { type Product, productOf, productsOf } from './product';

/** The number of products on a page of a list. */
export const PAGE_SIZE = 10;

/** The filters of a product list. A field that is left out isn't sent. */
type CatalogueQuery = {
  productsFrom: Half;
  /** Counted from 1. */
  page?: number;
  /** Words in the products' names. */
  name?: string;
  category?: string;
  subCategory?: string;
  /** One of the partner malls. */
  mallName?: string;
  /** The place from which the goods have to come. */
  zipCode?: string;
};

/** Each list has an address for guests too. */
const lists = {
  products: { user: 'market.productList', guest: 'market.openProductList' },
  topRated: { user: 'market.topProductList', guest: 'market.openTopProductList' },
} as const;

const succeeded = (reply: unknown) => at(reply, 'success') === true;

const viewer = () => (store.getState().auth.isLoggedIn ? 'user' : 'guest');

/** Asks for a page of products. The page behind the last one is empty. */
export function askProducts(query: CatalogueQuery, signal?: AbortSignal, list: keyof typeof lists = 'products') {
  const { page = 1, name = '', category = '', ...rest } = query;
  const body = { page, pageLimit: PAGE_SIZE, name, category, ...rest, appName: edition().variant };
  return call(lists[list][viewer()], { body, signal }).then(followHearts()).then(followProducts());
}

/** Products that go with the user's cart. */
export const askRecommended = (productsFrom: Half, signal?: AbortSignal) =>
  call('market.recommendProducts', {
    body: { page: 1, pageLimit: PAGE_SIZE, productsFrom, appName: edition().variant },
    signal,
  }).then(followProducts());

export const askCategories = (signal?: AbortSignal) =>
  viewer() === 'user'
    ? call('market.category', { signal })
    : call('market.openCategory', { query: { forApp: edition().variant }, signal });

/** The banners and categories of the edition's mall, or of a partner's. */
export const askMallPage = (mallName?: string, signal?: AbortSignal) =>
  call('market.mallPageDetails', { query: { forApp: edition().variant, ...(mallName && { mallName }) }, signal });

export const askStores = (signal?: AbortSignal) =>
  call('market.getStores', { query: { forApp: edition().variant }, signal });

export const askFavourites = (productsFrom: Half, page: number, signal?: AbortSignal) =>
  call('market.getFavoritesProduct', { query: { productsFrom, page, pageLimit: PAGE_SIZE }, signal })
    .then(followHearts(true))
    .then(followProducts());

const details = { user: 'market.productDetails', guest: 'market.productWithoutLogin' } as const;

/** The service's answer about a product, also that there is none; throws if it doesn't say. */
export async function askDetails(productId: string, signal?: AbortSignal): Promise<unknown> {
  const { status, reply } = await ask(details[viewer()], { query: { productId }, signal });
  // A rejected token says nothing about the product.
  if (status === 401 || status === 403 || status >= 500) throw new Error(`No word about the product: ${status}`);
  return reply;
}

/** A product with all its details, or `gone`; throws if the service said neither. */
export async function askProduct(productId: string, signal?: AbortSignal): Promise<Product | 'gone'> {
  const follow = followHearts();
  const followProduct = followProducts();
  const reply = await askDetails(productId, signal);
  const product = succeeded(reply) ? productOf(at(followProduct(follow(reply)), 'product')) : undefined;
  if (product && !product.isRemoved) return product;
  tellGone(productId);
  return 'gone';
}

/** The products of an answer; `undefined` from a refusal, since that says nothing about the list. */
export const readProducts = (reply: unknown) => (succeeded(reply) ? productsOf(at(reply, 'products')) : undefined);

const partOf = (from: Record<string, unknown>) => ({
  _id: text(from._id),
  /** Shown to users, and sent to ask for products. */
  name: text(from.name),
  /** The address of a picture. */
  icon: text(from.icon),
  /** The colour behind the picture. */
  color: text(from.color),
  /** The category that this part belongs to. */
  categoryName: text(from.categoryName),
  type: text(from.type),
});

export type CategoryPart = ReturnType<typeof partOf>;
export type Category = CategoryPart & { subCategories: CategoryPart[] };

const records = (value: unknown) => list(value).filter(isRecord);
const partsOf = (value: unknown): CategoryPart[] => records(value).map(partOf);
export const categoriesOf = (value: unknown): Category[] =>
  records(value).map(from => ({ ...partOf(from), subCategories: partsOf(from.subCategories) }));

/** The banners and categories of a half of the market. */
export function readShelves(reply: unknown, mallName?: string) {
  if (!succeeded(reply)) return undefined;
  const page = at(reply, 'details');
  const details = mallName ? list(at(page, 'malls')).find(mall => at(mall, 'mallName') === mallName) : page;
  const banners = (field: string) => list(at(details, field)).map(text).filter(Boolean);
  return {
    upperBanners: banners('upperBannerUrls'),
    lowerBanners: banners('lowerBannerUrls'),
    // A partner that the service doesn't know shows no categories.
    categories: mallName && !details ? [] : categoriesOf(at(reply, 'categories')),
    foodCategories: categoriesOf(at(reply, 'foodCategories')),
    expressCategories: categoriesOf(at(reply, 'expressCategories')),
  };
}

/** Some answers have only their shops, and don't say that they succeeded. */
export function readStores(reply: unknown) {
  const shops = at(reply, 'shops');
  if (!succeeded(reply) && !Array.isArray(shops)) return undefined;
  return records(shops).map(({ name, categories }) => ({ name: text(name), categories: categoriesOf(categories) }));
}

export type Store = NonNullable<ReturnType<typeof readStores>>[number];
