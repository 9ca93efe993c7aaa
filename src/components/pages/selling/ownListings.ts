import { call } from '@/api/call';
import { at, isRecord, list, record, text } from '@/api/read';
import { addressesOf } from '@/components/organism/addresses/address';
import { wholeNumber } from '@/components/organism/forms/numbers';
import type { PageSource } from '@/components/organism/loading/Pages';
import { askDetails } from '@/components/organism/market/catalogue';
import { priceOf } from '@/components/organism/market/price';
import { productOf } from '@/components/organism/market/product';

/** The lists in which a seller's listings are. */
export type Standing = 'selling' | 'expired' | 'sold';

/** The details of what is sold, as they came: of the first variant or, without variants, of the product itself. */
function pieceOf(from: Record<string, unknown>) {
  const [variant] = list(from.variants).filter(isRecord);
  return {
    color: text(variant?.color),
    // A product without variants can be bought singly.
    minimum_purchase: variant ? text(variant.minimum_purchase) : '1',
    status: variant ? variant.status : true,
    size: text(variant?.size),
    base_price: text((variant ?? from).base_price),
    quantity: text((variant ?? from).quantity),
    discount_price: variant ? variant.discount_price : 0,
  };
}

/** A listing from outside; `undefined` if it has no id. */
export function listingOf(value: unknown) {
  const product = productOf(value);
  const from = record(value);
  return (
    product && {
      ...product,
      subCategory: text(from.subCategory),
      expiryDate: text(from.expiryDate),
      /** The pickup address. */
      address: addressesOf(from.pickUpAddress)[0],
      piece: pieceOf(from),
      /** The whole record, for pages that read it again. */
      received: from,
    }
  );
}
export type Listing = NonNullable<ReturnType<typeof listingOf>>;

/** The discount at this price, in per cent. It was given on the present price, so another one has none. */
export const discountAt = (price: string, listing: Listing): number =>
  wholeNumber(price) === wholeNumber(listing.piece.base_price) ? priceOf(listing).discount : 0;

const SIZE = 10;

const ask = (productStatus: Standing, page: number, signal?: AbortSignal, pageLimit = SIZE) =>
  call('market.myListing', { body: { page, pageLimit, productStatus }, signal });

const readListings = (reply: unknown): Listing[] | undefined =>
  at(reply, 'success') === true ? list(at(reply, 'products')).flatMap(product => listingOf(product) ?? []) : undefined;

/** The newest listings. Throws if the service doesn't send them. */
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

/** The present state of a listing; `undefined` if it doesn't exist. */
export const listingNow = async (productId: string): Promise<Listing | undefined> =>
  listingOf(at(await askDetails(productId), 'product'));
