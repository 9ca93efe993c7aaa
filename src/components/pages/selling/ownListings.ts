import { call, change } from '@/api/call';
import { at, isRecord, list, record, text } from '@/api/read';
import { addressesOf } from '@/components/organism/addresses/address';
import { wholeNumber } from '@/components/organism/forms/numbers';
import type { PageSource } from '@/components/organism/loading/Pages';
import { askDetails } from '@/components/organism/market/catalogue';
import { goodsChanged } from '@/components/organism/market/goodsEvents';
import { priceOf } from '@/components/organism/market/price';
import { productOf } from '@/components/organism/market/product';

/** What sellers have put up for sale stands in one of these lists. */
export type Standing = 'selling' | 'expired' | 'sold';

/** What is sold of a listing, as it came: its first variant, or the product itself where it has none. */
function pieceOf(from: Record<string, unknown>) {
  const [variant] = list(from.variants).filter(isRecord);
  return {
    color: text(variant?.color),
    // Without variants there is no least number: one can be bought.
    minimum_purchase: variant ? text(variant.minimum_purchase) : '1',
    status: variant ? variant.status : true,
    size: text(variant?.size),
    base_price: text((variant ?? from).base_price),
    quantity: text((variant ?? from).quantity),
    discount_price: variant ? variant.discount_price : 0,
  };
}

/** What somebody sells, from outside; nothing when it can't be told from others. */
export function listingOf(value: unknown) {
  const product = productOf(value);
  const from = record(value);
  return (
    product && {
      ...product,
      subCategory: text(from.subCategory),
      expiryDate: text(from.expiryDate),
      /** Where it is fetched. */
      address: addressesOf(from.pickUpAddress)[0],
      piece: pieceOf(from),
      /** All that came, for pages that read it anew. */
      received: from,
    }
  );
}
export type Listing = NonNullable<ReturnType<typeof listingOf>>;

/** The discount that a listing keeps at this price, in per cent. It was given on the old one. */
export const discountAt = (price: string, listing: Listing): number =>
  wholeNumber(price) === wholeNumber(listing.piece.base_price) ? priceOf(listing).discount : 0;

const SIZE = 10;

const ask = (productStatus: Standing, page: number, signal?: AbortSignal, pageLimit = SIZE) =>
  call('market.myListing', { body: { page, pageLimit, productStatus }, signal });

const readListings = (reply: unknown): Listing[] | undefined =>
  at(reply, 'success') === true ? list(at(reply, 'products')).flatMap(product => listingOf(product) ?? []) : undefined;

/** The newest listings; fails when the service doesn't tell them. */
export async function newestListings(standing: Standing, count = SIZE): Promise<Listing[]> {
  const found = readListings(await ask(standing, 1, undefined, count));
  if (!found) throw new Error('The reply has no listings');
  return found;
}

export const listingPages = (standing: Standing): PageSource<Listing> => ({
  size: SIZE,
  key: ({ _id }) => _id,
  ask: (page, _held, signal) => ask(standing, page, signal),
  read: readListings,
  isLast: (_listings, reply) => list(at(reply, 'products')).length === 0,
});

type GoodsChange = 'market.createProductVariant' | 'market.updateProductVariant';

/** Changes what the user sells. Whatever was answered, the market may look different now. */
export const changeGoods = (by: GoodsChange, options: Parameters<typeof change>[1]) =>
  change(by, options).finally(goodsChanged.send);

/** A listing as it stands now; nothing when there is none. */
export const listingNow = async (productId: string): Promise<Listing | undefined> =>
  listingOf(at(await askDetails(productId), 'product'));
