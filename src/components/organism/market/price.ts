import type { Product, ProductVariant } from './product';

export type Price = {
  /** The price; `undefined` if it can't be read, and then the product can't be bought. */
  now?: number;
  /** The former price. */
  before?: number;
  isReduced: boolean;
  /** In per cent. */
  discount: number;
};

/**
 * The price of a product. If it has variants, it is the price of the chosen one, or of the first while none is chosen.
 */
export function priceOf(product: Product, variant: ProductVariant | undefined = product.variants[0]): Price {
  const { original_price: now, base_price: before, discount_price: discount } = variant ?? product;
  return { now, before, isReduced: now !== undefined && before !== undefined && now !== before, discount };
}
