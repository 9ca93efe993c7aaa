import { openPage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import type { Half } from './halves';
import type { Product } from './product';

/**
 * `isReported`: opening a product from there is reported. `navigateFrom`: the product's page loads anew each time the
 * user comes back to it.
 */
const openers = {
  strip: { isReported: true, navigateFrom: 'myBasket' },
  search: { isReported: true, navigateFrom: undefined },
  list: { isReported: false, navigateFrom: undefined },
} as const;

/** Opens a product's page from a list of one half, or from one of both. */
export function openProduct(
  opener: keyof typeof openers,
  { _id, category, productsFrom: own }: Product,
  productsFrom: Half | undefined = own,
) {
  const { isReported, navigateFrom } = openers[opener];
  if (isReported) reportEvent('view_zazeziru_product', { category });
  openPage('PoductScreen', { item: _id, productsFrom, navigateFrom });
}
