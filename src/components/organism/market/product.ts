import { isRecord, list, number, record, text } from '@/api/read';
import { isHalf } from './halves';

type From = Record<string, unknown>;

const isTrue = (value: unknown) => value === true;
const count = (value: unknown) => Math.max(0, number(value) ?? 0);
const records = (value: unknown) => list(value).filter(isRecord);
/** Each name once: a shop that names a photo twice has one photo. */
const names = (value: unknown) => [...new Set(list(value).map(text).filter(Boolean))];

/** An amount in rupiah; nothing when it can't be read. */
function amount(value: unknown) {
  const read = number(value);
  return read !== undefined && read >= 0 ? read : undefined;
}

const pricesOf = (from: From) => ({
  /** The price of one unit. */
  original_price: amount(from.original_price),
  /** The price before a discount. */
  base_price: amount(from.base_price),
  /** In per cent. */
  discount_price: count(from.discount_price),
  isSoldOut: isTrue(from.isSoldOut),
  /** How many are left; 0 where the seller doesn't count. */
  quantity: count(from.quantity),
});

const variantOf = (from: From) => ({
  ...pricesOf(from),
  _id: text(from._id),
  size: text(from.size),
  color: text(from.color),
  /** The number of pieces that go into the cart at once. */
  minimum_purchase: Math.max(1, count(from.minimum_purchase)),
});

export const shopOf = (from: From) => ({
  name: text(from.name),
  business_name: text(from.business_name),
  username: text(from.username),
  phone: text(from.phone),
  shop_account_type: text(from.shop_account_type),
});

const addressOf = (from: From) => ({
  fullName: text(from.fullName),
  phone: text(from.phone),
  address1: text(from.address1),
  address2: text(from.address2),
  city: text(from.city),
  region: text(from.region),
  postal: text(from.postal),
});

/** Reads a product from any record, even an incomplete one, such as those in a cart. */
export const readProduct = (from: From) => ({
  ...pricesOf(from),
  _id: text(from._id),
  title: text(from.title),
  subtitle: text(from.subtitle),
  description: text(from.description),
  category: text(from.category),
  condition: text(from.condition),
  /** File names on the image host; the first is the cover. */
  images: names(from.images),
  videos: names(from.videos),
  isRemoved: isTrue(from.isRemoved),
  /** In kilograms. */
  weight: text(from.weight),
  /** These three in centimetres. */
  length: text(from.length),
  width: text(from.width),
  height: text(from.height),
  size: text(from.size),
  /** `undefined` where the service doesn't tell. */
  productsFrom: isHalf(from.productsFrom) ? from.productsFrom : undefined,
  shipping: names(from.shipping),
  shopId: text(from.shopId),
  shop: shopOf(record(from.shop)),
  pickUpAddress: records(from.pickUpAddress).map(addressOf),
  stars: Math.min(5, count(from.stars)),
  reviewsCount: count(from.reviewsCount),
  addedToFavorites: isTrue(from.addedToFavorites),
  makeOffer: isTrue(from.makeOffer),
  /** Only users who have a shop may buy it. */
  sellToMerchant: isTrue(from.sellToMerchant),
  /** Empty for a product without variants. A variant without an id is left out, since it can't be bought. */
  variants: records(from.variants)
    .map(variantOf)
    .filter(({ _id }) => _id),
});

/** A product of the marketplace. Fields that the service left out are empty. */
export type Product = ReturnType<typeof readProduct>;
export type ProductVariant = ReturnType<typeof variantOf>;

/** A product from outside; `undefined` if it has no id. */
export const productOf = (value: unknown): Product | undefined =>
  isRecord(value) && text(value._id) ? readProduct(value) : undefined;

/** The products of a list, without records that can't be read. */
export const productsOf = (value: unknown): Product[] => list(value).flatMap(item => productOf(item) ?? []);
