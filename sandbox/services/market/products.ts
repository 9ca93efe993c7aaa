import { idFrom } from '../../ids.ts';

/** The price and the stock of a product or variant. */
export type Piece = {
  /** The price now. */
  original_price: number;
  /** The price before the discount. */
  base_price: number;
  /** The discount in per cent. */
  discount_price: number;
  quantity: number;
  isSoldOut: boolean;
};

export type Variant = Piece & { _id: string; size: string; color: string; minimum_purchase: number };

export type PickUp = {
  fullName: string;
  phone: string;
  address1: string;
  address2: string;
  city: string;
  region: string;
  postal: string;
  [more: string]: unknown;
};

export type Half = 'mall' | 'minimart';

/** The id of a product that exists from the start. */
export const productId = (half: Half, title: string) => idFrom('product', half, title);

export type Product = Piece & {
  _id: string;
  title: string;
  subtitle: string;
  description: string;
  category: string;
  subCategory: string;
  condition?: string;
  /** File names on the hosts for pictures and films. */
  images: string[];
  videos: string[];
  isRemoved: boolean;
  weight: number;
  length: number;
  width: number;
  height: number;
  size: string;
  productsFrom: Half;
  /** "cod": in cash at the door, "ncs": by courier. */
  shipping: string[];
  pickUpAddress: PickUp[];
  makeOffer: boolean;
  sellToMerchant: boolean;
  /** An empty list means that there is nothing to choose. */
  variants: Variant[];
  /** The seller's user name. */
  seller: string;
  /** The partner mall that alone shows it. */
  mallName: string;
  /** More words by which it can be found. */
  words: string;
  listedAt: Date;
  expiryDate?: Date;
  /** The reviews that it had before the sandbox started. */
  earlier: { stars: number; count: number };
  /** Stars by user name. */
  reviews: Map<string, number>;
};

/**
 * The price and stock of the chosen variant, or of a product without variants; undefined for another product's variant.
 */
export function pieceOf(product: Product, variantId = ''): Piece | undefined {
  const { variants } = product;
  // Without a choice, the only variant is meant.
  if (variants.length === 1 && !variantId) return variants[0];
  if (variants.length) return variants.find(({ _id }) => _id === variantId);
  return variantId ? undefined : product;
}

export const left = ({ isSoldOut, quantity }: Piece): number => (isSoldOut ? 0 : quantity);

export const isExpired = ({ expiryDate }: Product): boolean => expiryDate !== undefined && expiryDate <= new Date();

export const isSoldOut = (product: Product): boolean =>
  (product.variants.length ? product.variants : [product]).every(piece => left(piece) < 1);

export function reviewsOf({ earlier, reviews }: Product): { stars: number; reviewsCount: number } {
  const reviewsCount = earlier.count + reviews.size;
  const sum = [...reviews.values()].reduce((total, stars) => total + stars, earlier.stars * earlier.count);
  return { stars: reviewsCount ? Math.round((sum / reviewsCount) * 10) / 10 : 0, reviewsCount };
}
