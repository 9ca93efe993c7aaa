import { unlessLeft } from '@/api/asker';
import { call, change } from '@/api/call';
import { once } from '@/api/once/once';
import type { End } from '@/api/once/row';
import { at, list, text } from '@/api/read';
import { clearOffers, inCart, lineAt, readCart, sendChange } from '@/components/organism/market/cart';
import type { Product } from '@/components/organism/market/product';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { wordOf } from '@/translations/words';
import { words } from './words';

/** What the user has offered for a product before, the newest first. */
export async function readOffers(productId: string, signal?: AbortSignal) {
  const reply = await call('market.biddingHistory', { body: { productId }, signal });
  if (at(reply, 'success') !== true) throw new Error('The reply has no offers');
  return list(at(reply, 'orders'))
    .map(order => ({ price: text(at(order, 'items', 0, 'price')), at: text(at(order, 'items', 0, 'updatedAt')) }))
    .filter(({ price }) => price !== '')
    .reverse();
}

type Offer = {
  /** The line of the cart that becomes the offer: a line is offered once, whatever is sent again. */
  line: string;
  productId: string;
  title: string;
  price: string;
  /** How many offers at this price the seller had got before. */
  before: number;
};
type AtPrice = Pick<Offer, 'productId' | 'price'>;

const countOffers = async ({ productId, price }: AtPrice) =>
  (await readOffers(productId)).filter(offer => Number(offer.price) === Number(price)).length;

export const sendOffer = once<Offer, number>({
  name: 'offer',
  what: ({ price, title }) => wordOf(words, 'ownOffer', { price: inRupiah(price), title }),
  subject: ({ line }) => line,
  repeat: 'sets',
  send: ({ line, price }) =>
    change('market.makeOffer', { body: { productsFrom: 'minimart', items: [{ _id: line, price }] } }),
  look: countOffers,
  says: (count, { before }) => count > before,
});

/** Nothing was offered, and there are no words for the reason. */
const failed: End<never> = { is: 'refused', text: '', reply: undefined };

/** Has the product wait in the cart to be offered. */
async function putIn({ _id: productId, title, shopId }: Product, price: string): Promise<Offer | End<never>> {
  const before = await countOffers({ productId, price });
  // What an earlier attempt left behind would be offered with it.
  await clearOffers();
  const added = await sendChange('add', { productId, variantId: '', quantity: 1, price, shopId });
  if (added.is === 'refused') return added;
  if (added.is === 'unclear') await readCart();
  const line = lineAt(productId, price);
  return line?.quantity === 1 ? { line: line._id, productId, title, price, before } : failed;
}

async function offerNow(product: Product, price: string): Promise<End<unknown>> {
  const open = (await sendOffer.open()).find(offer => offer.productId === product._id && offer.price === price);
  const offer = open ?? (await putIn(product, price));
  if ('is' in offer) return offer;
  const end = await sendOffer(offer);
  return end.is === 'refused' ? failed : end;
}

/** Offers a price of one's own for a product. */
export const makeOffer = (product: Product, price: string) =>
  inCart(async () => {
    const end = await offerNow(product, price).catch(error => unlessLeft(error) ?? failed);
    // What couldn't be offered leaves the cart again.
    if (end.is === 'refused') void readCart().catch(() => undefined);
    return end;
  });
