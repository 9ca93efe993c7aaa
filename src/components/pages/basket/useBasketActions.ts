import { useRef } from 'react';
import { tellFailure } from '@/api/tellFailure';
import { addToCart, type CartItem, removeFromCart } from '@/components/organism/market/cart';
import { type Half, halves } from '@/components/organism/market/halves';
import { giveHeart } from '@/components/organism/market/hearts';
import { isLeast, priceOfOne } from '@/components/organism/market/items';
import { useBusy } from '@/components/organism/useBusy';
import { lookUnlessPaying } from '@/components/organism/wallet/payments/pay';
import { toast } from '@/platform/notices';
import { textOf } from '@/translations/useText';

export function useBasketActions(from: Half) {
  const { isBusy, busy } = useBusy();
  const taps = useRef(0);
  /** The number of pieces that are being taken out of each item. */
  const leaving = useRef(new Map<string, number>());
  const leave = (id: string, pieces: number) => leaving.current.set(id, (leaving.current.get(id) ?? 0) + pieces);

  async function tell(change: ReturnType<typeof addToCart>, done: string) {
    const outcome = await change;
    if (outcome.is === 'done') toast(done, 'long');
    else tellFailure(outcome);
    // Once its items have left the cart, an order without an answer is over, so it is looked up.
    void lookUnlessPaying();
  }
  const take = ({ productId, variantId }: CartItem, quantity: number, done: string) =>
    tell(removeFromCart({ productId, variantId, quantity }), done);
  const takeAll = (item: CartItem, done = 'Removed') => take(item, item.quantity, done);

  const actions = {
    add: (item: CartItem) => {
      const { productId, variantId, shopId } = item;
      const added = textOf('MarketPlaceHome', halves[from].added);
      return tell(addToCart({ productId, variantId, shopId, quantity: 1, price: priceOfOne(item) }), added);
    },
    remove: (item: CartItem) => (isLeast(item) ? takeAll(item) : take(item, 1, 'Item removed from basket')),
    delete: (item: CartItem) => takeAll(item),
    saveForLater: async (item: CartItem) => {
      // The item leaves the cart only if it is a favourite now: otherwise the user would never find it again.
      if (await giveHeart(item.product, item.product.productsFrom ?? from)) await takeAll(item, 'Added to favourites');
    },
  };
  const run = (action: keyof typeof actions, item: CartItem) => {
    const left = item.quantity - (leaving.current.get(item._id) ?? 0);
    const isLast = left <= 1 || isLeast({ ...item, quantity: left });
    // A tap that takes out the whole item waits until its user sees how many pieces are left.
    if (action === 'remove' && isLast && left < item.quantity) return;
    const pieces = action === 'remove' && !isLast ? 1 : 0;
    leave(item._id, pieces);
    taps.current += 1;
    // Each other tap on "+" and "-" counts: they don't wait for each other, and the cart takes them in turn.
    const thing = action === 'add' || pieces ? `tap ${taps.current}` : '';
    void busy(() => actions[action](item), thing).finally(() => leave(item._id, -pieces));
  };
  return { isBusy, run };
}

export type RunAction = ReturnType<typeof useBasketActions>['run'];
