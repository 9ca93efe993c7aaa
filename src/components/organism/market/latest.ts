import { useSyncExternalStore } from 'react';
import { at, list, text } from '@/api/read';
import { emitter } from '@/platform/emitter';
import { nextCount } from './nextCount';
import { type Product, productOf } from './product';

/** Products whose pages were opened, as the service told them last. Older lists show their new prices too. */
const lookedAt = new Map<string, { product: Product; since: number }>();
const toldAnew = emitter();
/** The ids of products that had gone when somebody opened their page. */
let gone: ReadonlySet<string> = new Set();

/** Call this when products are asked for, and the returned function with their answer: then open lists follow it. */
export function followProducts() {
  const since = nextCount();
  return <Reply>(reply: Reply): Reply => {
    const single = at(reply, 'product');
    for (const told of [single, ...list(at(reply, 'products'))]) {
      const known = lookedAt.get(text(at(told, '_id')));
      if (known ? known.since > since : told !== single) continue;
      const product = productOf(told);
      if (product) lookedAt.set(product._id, { product, since });
    }
    toldAnew.send();
    return reply;
  };
}

export function tellGone(productId: string) {
  gone = new Set([...gone, productId]);
  toldAnew.send();
}

const goneByNow = () => gone;

/** A shelf's products without those that have gone since. */
export function useThere(products: readonly Product[]): readonly Product[] {
  const left = useSyncExternalStore(toldAnew.listen, goneByNow, goneByNow);
  return products.filter(({ _id }) => !left.has(_id));
}

export const latestOf = (product: Product): Product => lookedAt.get(product._id)?.product ?? product;

/** A list's product with its newest details. */
export function useLatest(product: Product): Product {
  const latest = () => latestOf(product);
  return useSyncExternalStore(toldAnew.listen, latest, latest);
}
