import { at, list, text } from '@/api/read';
import { emitter } from '@/platform/emitter';
import { nextCount } from './nextCount';
import type { Product } from './product';

/** What the service said last about each product, whichever page asked. */
const hearts = new Map<string, { isOn: boolean; since: number }>();

/** Something may be known anew. */
export const heartsHeard = emitter();

/** A heart is no longer what it was, wherever it was pressed. */
export const heartTurned = emitter<{ productId: string; isOn: boolean }>();

function hear(productId: string, isOn: boolean, since: number) {
  const known = hearts.get(productId);
  if (known && known.since > since) return;
  hearts.set(productId, { isOn, since });
  if (known && known.isOn !== isOn) heartTurned.send({ productId, isOn });
}

/** The service has confirmed it. */
export function setHeart(productId: string, isOn: boolean) {
  hear(productId, isOn, nextCount());
  heartsHeard.send();
}

/** Has the hearts follow the products of an answer that is asked for at this moment. Favourites have theirs anyway. */
export function followHearts(areFavourites = false) {
  const since = nextCount();
  return <Reply>(reply: Reply): Reply => {
    for (const product of [at(reply, 'product'), ...list(at(reply, 'products'))]) {
      const productId = text(at(product, '_id'));
      if (productId) hear(productId, areFavourites || at(product, 'addedToFavorites') === true, since);
    }
    heartsHeard.send();
    return reply;
  };
}

export const hasHeart = ({ _id, addedToFavorites }: Pick<Product, '_id' | 'addedToFavorites'>): boolean =>
  hearts.get(_id)?.isOn ?? addedToFavorites;

export function forgetHearts() {
  hearts.clear();
  heartsHeard.send();
}
