import { useRef } from 'react';
import { tellFailure } from '@/api/tellFailure';
import { addToCart, type CartLine, removeFromCart } from '@/components/organism/market/cart';
import { type Half, halves } from '@/components/organism/market/halves';
import { giveHeart } from '@/components/organism/market/hearts';
import { isLeast, priceOfOne } from '@/components/organism/market/lines';
import { useBusy } from '@/components/organism/useBusy';
import { lookUnlessPaying } from '@/components/organism/wallet/payments/pay';
import { toast } from '@/platform/notices';
import { sceneChanged } from '@/platform/secondTaps';
import { textOf } from '@/translations/useText';

/** What can be done with the lines of a basket. */
export function useBasketActions(from: Half) {
  const { isBusy, busy } = useBusy();
  const taps = useRef(0);

  async function tell(change: ReturnType<typeof addToCart>, done: string) {
    const outcome = await change;
    if (outcome.is === 'done') toast(done, 'long');
    else tellFailure(outcome);
    // Without its lines, an order whose end nobody knew is over.
    void lookUnlessPaying();
  }
  const take = ({ productId, variantId }: CartLine, quantity: number, done: string) =>
    tell(removeFromCart({ productId, variantId, quantity }), done);
  const takeAll = async (line: CartLine, done = 'Removed') => {
    await take(line, line.quantity, done);
    // Another line lies under the finger now.
    sceneChanged();
  };

  const actions = {
    add: (line: CartLine) => {
      const { productId, variantId, shopId } = line;
      const added = textOf('MarketPlaceHome', halves[from].added);
      return tell(addToCart({ productId, variantId, shopId, quantity: 1, price: priceOfOne(line) }), added);
    },
    remove: (line: CartLine) => (isLeast(line) ? takeAll(line) : take(line, 1, 'Item removed from basket')),
    delete: (line: CartLine) => takeAll(line),
    saveForLater: async (line: CartLine) => {
      // Without its heart the user would never find it again.
      if (await giveHeart(line.product, line.product.productsFrom ?? from)) await takeAll(line, 'Added to favourites');
    },
  };
  const run = (action: keyof typeof actions, line: CartLine) => {
    taps.current += 1;
    // Each tap on "+" counts: the cart takes one after the other.
    void busy(() => actions[action](line), action === 'add' ? `${taps.current}` : '');
  };
  return { isBusy, run };
}

export type RunAction = ReturnType<typeof useBasketActions>['run'];
