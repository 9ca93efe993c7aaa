import { unlessLeft } from '@/api/asker';
import { call, change, type Outcome } from '@/api/call';
import { at, list, text } from '@/api/read';
import { type CartLine, cartLines, inCart, readCart, sendChange } from '@/components/organism/market/cart';
import { priceOf } from '@/components/organism/market/price';
import type { Product } from '@/components/organism/market/product';
import { store } from '@/store/store';

/** What the user has offered for a product before, the newest first. */
export async function readOffers({ _id: productId }: Product, signal?: AbortSignal) {
  const reply = await call('market.biddingHistory', { body: { productId }, signal });
  if (at(reply, 'success') !== true) throw new Error('The reply has no offers');
  return list(at(reply, 'orders'))
    .map(order => ({ price: text(at(order, 'items', 0, 'price')), at: text(at(order, 'items', 0, 'updatedAt')) }))
    .filter(({ price }) => price !== '')
    .reverse();
}

const LOOKS = 4;
const PAUSE = 1000;

/** Looks that money and goods depend on are tried a few times before the user hears that something went wrong. */
async function surely<Found>(look: () => Promise<Found>): Promise<Found> {
  for (let tried = 1; ; tried += 1) {
    try {
      return await look();
    } catch (error) {
      unlessLeft(error);
      if (tried === LOOKS) throw error;
      await new Promise(resolve => setTimeout(resolve, PAUSE));
    }
  }
}

/** The lines of a product that wait to be offered: they stand in the cart at another price than the product's. */
function waiting(product: Product): CartLine[] {
  const { now } = priceOf(product);
  return cartLines(store.getState().marketplace.cart, 'minimart').filter(
    line => line.product._id === product._id && line.variantId === '' && line.price !== now,
  );
}

const goodsOf = ({ _id: productId }: Product, quantity: number) => ({ productId, variantId: '', quantity });

/** Nobody buys at their own price: what isn't offered leaves the cart again. Only then it can't be offered any more. */
const clearAway = (product: Product) =>
  surely(async () => {
    await readCart();
    for (const { quantity } of waiting(product)) await sendChange('remove', goodsOf(product, quantity));
    if (waiting(product).length > 0) throw new Error('Something is left in the cart');
  });

/** Nothing was offered, and there are no words for the reason. */
const failed: Outcome = { is: 'refused', text: '', reply: undefined };

async function offerNow(product: Product, price: string): Promise<Outcome> {
  const amount = Number(price);
  // What an earlier attempt left behind would be offered with it.
  await clearAway(product);
  const before = (await surely(() => readOffers(product))).length;

  const added = await sendChange('add', { ...goodsOf(product, 1), price, shopId: product.shopId });
  if (added.is === 'refused') return added;
  if (added.is === 'unclear') await surely(readCart);
  const line = cartLines(store.getState().marketplace.cart, 'minimart').findLast(
    ({ product: { _id }, price: own }) => _id === product._id && own === amount,
  );
  if (!line) return failed;

  const body = { productsFrom: 'minimart', items: [{ _id: line._id, price }] };
  const offered = await change('market.makeOffer', { body });
  if (offered.is === 'done') return offered;
  try {
    await clearAway(product);
    const isThere = (await surely(() => readOffers(product))).length > before;
    return isThere ? { is: 'done', reply: undefined } : failed;
  } catch (error) {
    return unlessLeft(error) ?? { is: 'unclear' };
  }
}

/** Offers a price of one's own for a product. Only where no look succeeds either, it is unclear whether that arrived. */
export const makeOffer = (product: Product, price: string): Promise<Outcome> =>
  inCart(() => offerNow(product, price).catch(error => unlessLeft(error) ?? failed));
