/*
 * Turns the buttons of a cart line into calls that change the cart, and tells the user how each
 * ended. `run` hands the chosen deed to `busy`; removing, deleting and saving all come down to
 * `take`, and every change ends in `tell`.
 */
import { tellFailure } from '@/components/organism/loading/useChange';
import { addToCart, type CartLine, removeFromCart } from '@/components/organism/market/cart';
import { type Half, halves } from '@/components/organism/market/halves';
import { giveHeart } from '@/components/organism/market/hearts';
import { isLeast, priceOfOne } from '@/components/organism/market/lines';
import { useBusy } from '@/components/organism/useBusy';
import { lookAtPayments } from '@/components/organism/wallet/payments/pay';
import { toast } from '@/platform/notices';
import { textOf } from '@/translations/useText';

/** What can be done with the lines of a basket, one thing at a time. */
export function useBasketDeeds(from: Half) {
  const { isBusy, busy } = useBusy();

  // Takes a change that has already begun. The payments are looked at after a refusal too, not
  // just after success.
  async function tell(change: ReturnType<typeof addToCart>, done: string) {
    const outcome = await change;
    if (outcome.is === 'done') toast(done, 'long');
    else tellFailure(outcome);
    // Without its lines, an order whose end nobody knew is over.
    void lookAtPayments();
  }
  const take = ({ productId, variantId }: CartLine, quantity: number, done: string) =>
    tell(removeFromCart({ productId, variantId, quantity }), done);
  const takeAll = (line: CartLine, done = 'Removed') => take(line, line.quantity, done);

  // `run` takes its names from the keys of this object, so a new deed needs no other list.
  const deeds = {
    add: (line: CartLine) => {
      const { productId, variantId, shopId } = line;
      const added = textOf('MarketPlaceHome', halves[from].added);
      return tell(addToCart({ productId, variantId, shopId, quantity: 1, price: priceOfOne(line) }), added);
    },
    // Where `isLeast` holds, a line of 3 loses all 3 pieces at once; otherwise it loses 1.
    remove: (line: CartLine) => (isLeast(line) ? takeAll(line) : take(line, 1, 'Item removed from basket')),
    delete: (line: CartLine) => takeAll(line),
    saveForLater: async (line: CartLine) => {
      // Without its heart the user would never find it again.
      if (await giveHeart(line.product, line.product.productsFrom ?? from)) await takeAll(line, 'Added to favourites');
    },
  };
  return { isBusy, run: (deed: keyof typeof deeds, line: CartLine) => void busy(() => deeds[deed](line)) };
}

export type RunDeed = ReturnType<typeof useBasketDeeds>['run'];
