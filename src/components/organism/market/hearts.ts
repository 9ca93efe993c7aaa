import { useSyncExternalStore } from 'react';
import { AskerLeft } from '@/api/asker';
import { change } from '@/api/call';
import { once } from '@/api/once/once';
import { tellFailure } from '@/api/tellFailure';
import { inSentence } from '@/translations/inSentence';
import { wordOf } from '@/translations/words';
import { askProduct } from './catalogue';
import type { Half } from './halves';
import { hasHeart, heartsHeard, setHeart } from './knownHearts';
import type { Product } from './product';
import { words } from './words';

type Turn = { productId: string; title: string; productFrom: Half; isOn: boolean };

const turnHeart = once<Turn, boolean | undefined>({
  name: 'heart',
  what: ({ title, isOn }) => wordOf(words, isOn ? 'heart' : 'noHeart', { title: inSentence(title) }),
  subject: ({ productId }) => productId,
  repeat: 'sets',
  isOwn: true,
  send({ productId, productFrom, isOn }) {
    const action = isOn ? 'addToFavorites' : 'RemoveFromFavorites';
    return change('market.productFavorites', { body: { productId, action, productFrom } });
  },
  async look({ productId }) {
    const product = await askProduct(productId);
    return product === 'gone' ? undefined : hasHeart(product);
  },
  says: (now, { isOn }) => now === isOn,
  arrived: ({ productId, isOn }) => setHeart(productId, isOn),
});

/** Products whose hearts are being changed, one change at a time for each. */
const busy = new Set<string>();

/** Makes a product a favourite, or no longer. The user is told of a failure, unless they have signed out. */
export async function pressHeart(product: Product, productFrom: Half) {
  if (busy.has(product._id)) return;
  busy.add(product._id);
  heartsHeard.send();
  try {
    const { _id: productId, title } = product;
    tellFailure(await turnHeart({ productId, title, productFrom, isOn: !hasHeart(product) }));
  } catch (error) {
    if (!(error instanceof AskerLeft)) throw error;
  } finally {
    busy.delete(product._id);
    heartsHeard.send();
  }
}

/** Makes a product a favourite, unless it is one. Returns whether it is one now. */
export async function giveHeart(product: Product, productFrom: Half): Promise<boolean> {
  if (!hasHeart(product)) await pressHeart(product, productFrom);
  return hasHeart(product);
}

/** Whether the product is one of the user's favourites, as the service said last. */
export function useHeart(product: Product) {
  const isOn = () => hasHeart(product);
  const isBusy = () => busy.has(product._id);
  return {
    isOn: useSyncExternalStore(heartsHeard.listen, isOn, isOn),
    isBusy: useSyncExternalStore(heartsHeard.listen, isBusy, isBusy),
  };
}
