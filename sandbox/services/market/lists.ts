/*
 * Answers requests for product lists, product details and favourites. A list request is narrowed
 * by found, then ranked by typed words, by stars or by the cart, and last cut to a page by reply,
 * which makes records only for that page. Ranking must come before paging, since a page is a slice
 * of the sorted order. Favourites skip found and start from the user's own likes.
 */
import { number, text } from '../../../src/api/read.ts';
import type { Call } from '../../calls.ts';
import type { Sandbox } from '../../sandbox.ts';
import { categoriesOf } from './editions.ts';
import { isExpired, isSoldOut, type Product, reviewsOf } from './products.ts';

/**
 * Splits at everything but letters and digits of any script; the filter drops the empty pieces at
 * the ends, so " GAY kop " gives gay and kop.
 */
const wordsOf = (said: string): string[] =>
  said
    .toLowerCase()
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean);

/**
 * How well a product matches the typed text; 0 for not at all. Each typed word must be the beginning of one of the
 * product's words, in any order.
 */
function matchOf({ title, words, category }: Pick<Product, 'title' | 'words' | 'category'>, typed: string) {
  const own = wordsOf(title);
  const further = wordsOf(`${category} ${words}`);
  const points = wordsOf(typed).map(word => {
    const place = own.findIndex(each => each.startsWith(word));
    // A whole word earns 20 and a beginning 15, less its place in the title. For "Kopi Gayo",
    // typing "kopi gayo" gives 20 + 19 = 39 and "gay kop" gives 14 + 15 = 29. Capping the place at
    // 9 keeps a title match at 6 or more, above the 1 for a match elsewhere.
    if (place >= 0) return (own[place] === word ? 20 : 15) - Math.min(place, 9);
    return further.some(each => each.startsWith(word)) ? 1 : 0;
  });
  // One unmatched word spoils the whole match. Text without letters or digits yields no points,
  // and the starting 0 makes that no match too.
  return points.includes(0) ? 0 : points.reduce<number>((sum, each) => sum + each, 0);
}

/** One page of a list; all lists of the market have the same fields for it. */
export function pageOf<Item>(items: readonly Item[], asked: Record<string, unknown>): Item[] {
  const size = number(asked.pageLimit) ?? 10;
  // Pages count from 1, and a lower number is read as 1. Page 3 of size 10 starts at index 20; a
  // page past the end is empty.
  const from = (Math.max(1, number(asked.page) ?? 1) - 1) * size;
  return items.slice(from, from + size);
}

/**
 * Sold-out products still pass; only the recommendations leave them out.
 */
const isOnSale = (product: Product) => !product.isRemoved && !isExpired(product);

/** The products that match a list's request, the newest first. */
function found(products: readonly Product[], { body, edition }: Pick<Call, 'body' | 'edition'>): Product[] {
  const asked = (name: string) => text(body[name]).trim();
  const categories: readonly string[] = categoriesOf(asked('appName') || edition);
  const [category, subCategory, postal] = [asked('category'), asked('subCategory'), asked('zipCode')];
  // An empty category, subCategory or zipCode doesn't restrict, but an empty mallName admits only
  // products without one. Products of a named mall skip the edition's categories. The filter keeps
  // the market's order and gives a new array, so callers may sort it in place.
  return products.filter(
    product =>
      isOnSale(product) &&
      product.productsFrom === (asked('productsFrom') || 'mall') &&
      product.mallName === asked('mallName') &&
      (product.mallName !== '' || categories.includes(product.category)) &&
      (!category || product.category === category) &&
      (!subCategory || product.subCategory === subCategory) &&
      (!postal || product.pickUpAddress[0]?.postal === postal),
  );
}

/**
 * The number of reviews decides only between equal stars, when the first difference is 0.
 */
const byStars = (a: Product, b: Product) => {
  const [one, other] = [reviewsOf(a), reviewsOf(b)];
  return other.stars - one.stars || other.reviewsCount - one.reviewsCount;
};

/** The lists of products, their details, and what a user likes. */
export function lists({ answer, market }: Sandbox) {
  const reply = (products: readonly Product[], asked: Record<string, unknown>, { user }: Call) => ({
    success: true,
    products: pageOf(products, asked).map(product => market().recordOf(product, user)),
  });

  const list = (call: Call) => {
    const products = found(market().all(), call);
    const typed = text(call.body.name).trim();
    if (!typed) return reply(products, call.body, call);
    // The sort is stable, so products with equal points stay in the order that found gave them.
    const matching = products
      .map(product => ({ product, points: matchOf(product, typed) }))
      .filter(({ points }) => points > 0)
      .sort((a, b) => b.points - a.points);
    return reply(
      matching.map(({ product }) => product),
      call.body,
      call,
    );
  };
  answer('market.productList', list);
  answer('market.openProductList', list);

  const topRated = (call: Call) => {
    // A product with nine reviews is left out, however good they are.
    const liked = found(market().all(), call).filter(product => reviewsOf(product).reviewsCount >= 10);
    return reply(liked.sort(byStars), call.body, call);
  };
  answer('market.topProductList', topRated);
  answer('market.openTopProductList', topRated);

  // First more of the kinds that are in the cart already, then the most popular products.
  answer('market.recommendProducts', call => {
    const cart = market().cartOf(call.me);
    // Cart items whose product can't be found any more are dropped.
    const inCart = cart.flatMap(({ productId }) => market().productById(productId) ?? []);
    const rank = (product: Product) => (inCart.some(({ subCategory }) => subCategory === product.subCategory) ? 0 : 1);
    const others = found(market().all(), call).filter(product => !inCart.includes(product) && !isSoldOut(product));
    return reply(
      others.sort((a, b) => rank(a) - rank(b) || byStars(a, b)),
      call.body,
      call,
    );
  });

  const detail = ({ query, user }: Call) => {
    // Without a signed-in user the username is undefined, so a product that is off sale is
    // reported as deleted.
    const product = market().productById(query.productId ?? '');
    // Sellers still see their own expired and withdrawn products.
    if (!product || (!isOnSale(product) && product.seller !== user?.username))
      return { success: false, message: { en: 'This product is deleted', id: 'Produk ini telah dihapus' } };
    return { success: true, product: market().recordOf(product, user) };
  };
  answer('market.productDetails', detail);
  answer('market.productWithoutLogin', detail);

  answer('market.productFavorites', ({ body, me }) => {
    const id = text(body.productId);
    const liked = market().favouritesOf(me);
    // Removing isn't checked against the market, so a like can be taken back even when its product
    // is gone. Adding needs an existing product, and any other action gets the same refusal.
    if (body.action === 'RemoveFromFavorites') liked.delete(id);
    else if (body.action !== 'addToFavorites' || !market().productById(id))
      return { success: false, message: { en: 'Product not found', id: 'Produk tidak ditemukan' } };
    else liked.add(id);
    return { success: true };
  });

  answer('market.getFavoritesProduct', call => {
    // Likes are kept in the order they were added, so reversing puts the latest first.
    const liked = [...market().favouritesOf(call.me)].reverse().flatMap(id => market().productById(id) ?? []);
    const half = call.query.productsFrom || 'mall';
    // Query values are text, and pageOf wants numbers.
    const asked = { page: Number(call.query.page), pageLimit: Number(call.query.pageLimit) };
    return reply(
      liked.filter(product => product.productsFrom === half && isOnSale(product)),
      asked,
      call,
    );
  });
}
