import { unlessLeft } from '@/api/asker';
import { call, change } from '@/api/call';
import { once } from '@/api/once/once';
import type { End } from '@/api/once/row';
import { at, list, text } from '@/api/read';
import { inCart, putUp, readCart } from '@/components/organism/market/cart';
import type { Product } from '@/components/organism/market/product';
import { orderChanged } from '@/components/organism/orders/orderChanged';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { words } from './words';

/** The user's former offers for a product, the newest first. */
export async function readOffers(productId: string, signal?: AbortSignal) {
  const reply = await call('market.biddingHistory', { body: { productId }, signal });
  if (at(reply, 'success') !== true) throw new Error('The reply has no offers');
  return list(at(reply, 'orders'))
    .map((order, place) => ({
      id: String(place),
      price: text(at(order, 'items', 0, 'price')),
      at: text(at(order, 'items', 0, 'updatedAt')),
    }))
    .filter(({ price }) => price !== '')
    .reverse();
}

type Offer = {
  /** The item of the cart that becomes the offer. It is offered only once, even if the request arrives twice. */
  itemId: string;
  productId: string;
  title: string;
  price: string;
};

/**
 * Sends an offer. Only the last offer for a product counts: once the next one waits in the cart, the one before can't
 * arrive any more.
 */
export const sendOffer = once<Offer, { price: string }>({
  name: 'offer',
  what: ({ price, title }) => wordOf(words, 'ownOffer', { price: inRupiah(price), title }),
  subject: ({ productId }) => productId,
  // An item of the cart becomes an offer only once.
  repeat: 'marked',
  isOnly: true,
  async send({ itemId, price }) {
    const sendIt = () =>
      change('market.makeOffer', { body: { productsFrom: 'minimart', items: [{ _id: itemId, price }] } });
    const first = await sendIt();
    return first.is === 'unclear' ? sendIt() : first;
  },
  look: ({ productId }) => readOffers(productId),
  says: (found, { price }) => Number(found.price) === Number(price),
  // The offer is among the buyer's orders.
  arrived: () => orderChanged.send(),
});

/** Nothing was offered. Without a text the page uses its own words. */
const failed = (text = ''): End<never> => ({ is: 'refused', text, reply: undefined });

async function offerNow(product: Product, price: string): Promise<End<unknown>> {
  const { _id: productId, title } = product;
  const former = (await sendOffer.onTheWay()).findLast(offer => offer.productId === productId && offer.price === price);
  const itemId = await putUp(product, price, former?.itemId);
  if (typeof itemId !== 'string') return itemId;
  const end = await sendOffer({ itemId, productId, title, price });
  return end.is === 'refused' && end.reply ? failed() : end;
}

/** Offers the user's own price for a product. */
export const makeOffer = (product: Product, price: string) =>
  inCart(async () => {
    const end = await offerNow(product, price).catch(error => unlessLeft(error) ?? failed(textOf('app', 'noLine')));
    // An item that couldn't be offered is removed from the cart.
    if (end.is === 'refused') void readCart().catch(() => undefined);
    return end;
  });
