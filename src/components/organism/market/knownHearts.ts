import { at, list, text } from '@/api/read';
import { emitter } from '@/platform/emitter';
import { nextCount } from './nextCount';
import type { Product } from './product';

/** Each product's heart as the service told it last, whichever page asked. */
const hearts = new Map<string, { isOn: boolean; since: number }>();

/** Sent when hearts may have changed. */
export const heartsHeard = emitter();

/** Sent when a heart has changed, wherever it was pressed. */
export const heartTurned = emitter<{ productId: string; isOn: boolean }>();

function hear(productId: string, isOn: boolean, since: number) {
  const known = hearts.get(productId);
  if (known && known.since > since) return;
  hearts.set(productId, { isOn, since });
  if (known && known.isOn !== isOn) heartTurned.send({ productId, isOn });
}

/** Stores a heart that the service has confirmed. */
export function setHeart(productId: string, isOn: boolean) {
  hear(productId, isOn, nextCount());
  heartsHeard.send();
}

/**
 * Call this when products are asked for, and the returned function with their answer: then the hearts follow it.
 * `areFavourites`: every product in the answer has a heart.
 */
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
