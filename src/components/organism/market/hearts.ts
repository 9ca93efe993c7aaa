import { useSyncExternalStore } from 'react';
import { AskerLeft, unlessLeft } from '@/api/asker';
import { change } from '@/api/call';
import { tellFailure } from '@/api/tellFailure';
import { askProduct } from './catalogue';
import type { Half } from './halves';
import { hasHeart, heartsHeard, setHeart } from './knownHearts';
import type { Product } from './product';

/** Products whose hearts are being changed, one change at a time for each. */
const busy = new Set<string>();

async function turn(product: Product, productFrom: Half) {
  const { _id: productId } = product;
  const isOn = !hasHeart(product);
  const action = isOn ? 'addToFavorites' : 'RemoveFromFavorites';
  const outcome = await change('market.productFavorites', { body: { productId, action, productFrom } });
  if (outcome.is === 'done') return setHeart(productId, isOn);
  // Without an answer, the product itself tells what has become of it; what others heard of it may be older.
  const isKnown = outcome.is === 'unclear' && (await askProduct(productId).then(() => true, unlessLeft));
  if (!isKnown || hasHeart(product) !== isOn) tellFailure(outcome);
}

/** Gives a product its heart, or takes it away. It fails for nobody: the user is told, unless they have left. */
export async function pressHeart(product: Product, productFrom: Half) {
  if (busy.has(product._id)) return;
  busy.add(product._id);
  heartsHeard.send();
  try {
    await turn(product, productFrom);
  } catch (error) {
    if (!(error instanceof AskerLeft)) throw error;
  } finally {
    busy.delete(product._id);
    heartsHeard.send();
  }
}

/** Makes a product a favourite, unless it is one; tells whether it is one now. */
export async function giveHeart(product: Product, productFrom: Half): Promise<boolean> {
  if (!hasHeart(product)) await pressHeart(product, productFrom);
  return hasHeart(product);
}

/** Whether the user has the product among the favourites, as the service said last. */
export function useHeart(product: Product) {
  const isOn = () => hasHeart(product);
  const isBusy = () => busy.has(product._id);
  return {
    isOn: useSyncExternalStore(heartsHeard.listen, isOn, isOn),
    isBusy: useSyncExternalStore(heartsHeard.listen, isBusy, isBusy),
  };
}
