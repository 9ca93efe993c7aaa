import type { Product, ProductVariant } from './product';

export type Price = {
  /** What it costs; nothing when nobody can tell, and then it can't be bought. */
  now?: number;
  /** What it cost before. */
  before?: number;
  isReduced: boolean;
  /** In per cent. */
  discount: number;
};

/** What a product costs: its variant's price where it has variants, and the first one's where none was chosen. */
export function priceOf(product: Product, variant: ProductVariant | undefined = product.variants[0]): Price {
  const { original_price: now, base_price: before, discount_price: discount } = variant ?? product;
  return { now, before, isReduced: now !== undefined && before !== undefined && now !== before, discount };
}
