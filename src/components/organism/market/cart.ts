import { asker, forAsker, inTurnOfAsker, unlessLeft } from '@/api/asker';
import { call, change, type Outcome } from '@/api/call';
import { attempts, LONGEST_WAY } from '@/api/once/attempts';
import { lookFor } from '@/api/once/looks';
import type { End } from '@/api/once/row';
import { at, isRecord, list, number, record, text } from '@/api/read';
import { toast } from '@/platform/notices';
import { queue } from '@/platform/queue';
import { emptyCart, setCart, setCartId, setOwnLines } from '@/store/marketplace';
import type { Received } from '@/store/slice';
import { store, useAppSelector } from '@/store/store';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import { type Half, halves } from './halves';
import { nextCount } from './nextCount';
import { priceOf } from './price';
import { type Product, readProduct, shopOf } from './product';
import { words } from './words';

const readItem = (from: Received) => ({
  _id: text(from._id),
  productId: text(from.productId) || text(at(from.product, '_id')),
  /** Empty for a product without variants. */
  variantId: text(from.variantId),
  quantity: number(from.quantity) ?? 0,
  /** The price of one unit. */
  price: number(from.price) ?? 0,
  shopId: text(from.shopId),
  product: readProduct(record(from.product)),
  shop: shopOf(record(from.shop)),
});

export type CartItem = ReturnType<typeof readItem>;

const allItems = (cart: Received, half: Half): CartItem[] =>
  list(cart[halves[half].items]).filter(isRecord).map(readItem);

/**
 * An item that waits in the cart for a price offer, at less than the product's price. Its seller hasn't agreed to that,
 * so it can't be bought.
 */
const isOffer = ({ _id, variantId, price, product }: CartItem) =>
  variantId === '' &&
  product.makeOffer &&
  price < (priceOf(product).now ?? price) &&
  !store.getState().marketplace.ownLines.includes(_id);

export const cartItems = (cart: Received, half: Half): CartItem[] =>
  allItems(cart, half).filter(item => !isOffer(item));

export function useCartItems(half: Half): CartItem[] {
  const cart = useAppSelector(({ marketplace }) => marketplace.cart);
  return cartItems(cart, half);
}

/** The number of items in a basket, not of their pieces. */
export const useCartCount = (half: Half) =>
  useAppSelector(({ marketplace }) => cartItems(marketplace.cart, half).length);

/**
 * The cart in the store: whose it is, in whose turn it was asked for or confirmed (`since`), and at what time (`at`).
 */
let known = { user: '', since: 0, at: 0 };

/** Keeps the cart of a reply, unless a later one is there; tells whether the reply has one. */
function keepCart(reply: unknown, since: number): boolean {
  const carts = at(reply, 'cart');
  if (at(reply, 'success') !== true || !Array.isArray(carts)) return false;
  if (since < known.since) return true;
  known = { user: asker(), since, at: Date.now() };
  const cart = isRecord(carts[0]) ? carts[0] : emptyCart;
  store.dispatch(setOwnLines(cartItems(cart, 'minimart').map(({ _id }) => _id)));
  store.dispatch(setCart(cart));
  store.dispatch(setCartId(text(cart._id)));
  return true;
}

async function loadCart(signal?: AbortSignal) {
  const asked = nextCount();
  if (!keepCart(await call('market.getCart', { signal }), asked)) throw new Error('The reply has no cart');
}

/** Brings the stored cart up to date; throws if the service doesn't say what is in it. */
export async function readCart(signal?: AbortSignal) {
  await loadCart(signal);
  if (offerItems().length > 0) void inCart(clearOffers).catch(() => undefined);
}

/** Takes ordered items out of the stored cart at once. The service tells the rest. */
export function forgetItems(ids: readonly string[]) {
  const { cart } = store.getState().marketplace;
  const isLeft = (item: unknown) => !ids.includes(text(at(item, '_id')));
  const left = Object.values(halves).map(({ items }) => [items, list(cart[items]).filter(isLeft)]);
  // A load that began before this still has the items, so its answer mustn't count.
  known = { ...known, since: nextCount() };
  store.dispatch(setCart({ ...cart, ...Object.fromEntries(left) }));
}

/** The ids that tell goods apart, in the cart or not. */
type Goods = Pick<CartItem, 'productId' | 'variantId'>;

/** The item with these goods. Of several, the last. */
export const itemWith = ({ productId, variantId }: Goods, half: Half): CartItem | undefined =>
  cartItems(store.getState().marketplace.cart, half).findLast(
    item => item.productId === productId && item.variantId === variantId,
  );

/** The items that wait in the cart for a price offer. */
const offerItems = () => allItems(store.getState().marketplace.cart, 'minimart').filter(isOffer);

const amountOf = (goods: Goods) => (itemWith(goods, 'mall') ?? itemWith(goods, 'minimart'))?.quantity ?? 0;

/** The endpoints that change the cart. Products with variants have their own. */
const changedBy = {
  create: { plain: 'market.createCart', variant: 'market.createCartForVariant' },
  add: { plain: 'market.addToCart', variant: 'market.addToCartForVariant' },
  remove: { plain: 'market.removeFromCart', variant: 'market.removeFromCartForVariant' },
} as const;

type Kind = 'add' | 'remove';
type Change = Goods & { quantity: number };
type Priced = Goods & { price?: string | number; shopId?: string };

/** Sends one change to the cart, and keeps the cart that comes back. */
async function sendChange(what: Kind, { productId, variantId, quantity, ...price }: Priced & Change): Promise<Outcome> {
  const { cartid: cartId } = store.getState().marketplace;
  // Decided only now: the change before this one may have made the cart.
  const { plain, variant } = changedBy[cartId || what === 'remove' ? what : 'create'];
  const goods = { productId, quantity, ...(what === 'add' && price) };
  const body = { ...goods, ...(cartId && { cartId }), ...(variantId && { variantId }) };
  const outcome = await change(variantId ? variant : plain, { body });
  return outcome.is === 'done' && !keepCart(outcome.reply, nextCount()) ? { is: 'unclear' } : outcome;
}

/** The most changes in a row: more than are ever needed, even if the line brings some of them twice. */
const MOST = 5;

/**
 * Changes the cart until it has the wanted number of pieces. The line can bring a change twice, and the market takes
 * pieces from a product's last item, whichever is meant, so each reply is checked. Callers wait for their turn with
 * `inCart`.
 */
async function bringTo(wanted: number, count: () => number, goods: Priced): Promise<Outcome> {
  let end: Outcome = { is: 'done', reply: undefined };
  for (let changes = 0; changes < MOST && end.is === 'done' && count() !== wanted; changes += 1) {
    const before = count();
    const by = wanted - before;
    end = await sendChange(by > 0 ? 'add' : 'remove', { ...goods, quantity: Math.abs(by) });
    // The pieces went to another item, where more of them would only pile up.
    if (by > 0 && count() <= before) break;
  }
  return end;
}

const piecesIn = (items: readonly CartItem[]) => items.reduce((sum, { quantity }) => sum + quantity, 0);

/** The items of a product without a variant: only for those the buyer can make an offer. */
const plainItems = (productId: string) =>
  allItems(store.getState().marketplace.cart, 'minimart').filter(
    item => item.productId === productId && item.variantId === '',
  );

/**
 * When a product's last item was taken out without an answer. That request may still arrive: after a second one, it
 * would take out the buyer's own item.
 */
const unanswered = new Map<string, number>();
/** In ms: hardly any request arrives later, and a user who makes an offer can't wait for longer. */
const PATIENCE = 15_000;

/**
 * Takes a product's waiting offers out of the cart, and leaves the buyer's own items. Returns whether no offer is left.
 */
async function clearOffersOf(productId: string, patience = LONGEST_WAY): Promise<boolean> {
  const goods = { productId, variantId: '' };
  const own = itemWith(goods, 'minimart');
  const waiting = () => piecesIn(plainItems(productId).filter(isOffer));
  if (own && Date.now() - (unanswered.get(productId) ?? 0) < patience) return waiting() === 0;
  const { is } = await bringTo(0, waiting, goods);
  if (is === 'unclear') unanswered.set(productId, Date.now());
  // Even a refusal may answer a second copy of the request, so the cart is read again.
  if (is !== 'done') await lookFor(loadCart, () => true);
  if (own) await bringTo(own.quantity, () => amountOf(goods), { ...goods, price: own.price, shopId: own.shopId });
  return waiting() === 0;
}

/** Takes out the offers that were never made: the app was closed, or the request came late. */
async function clearOffers() {
  const open = (await attempts.all()).filter(({ is }) => is === 'open').map(({ subject }) => subject);
  await loadCart();
  const waiting = new Set(offerItems().map(({ productId }) => productId));
  for (const productId of waiting) if (!open.includes(productId)) await clearOffersOf(productId);
}

/**
 * Puts one piece of a product into the cart at the buyer's own price, for an offer, and takes out its other offers: one
 * whose item has gone never reaches the seller. `former` is the item of the same offer, if it was tried before. Returns
 * the item, or why the market has refused it.
 */
export async function putUp({ _id: productId, shopId }: Product, price: string, former?: string) {
  if (!(await lookFor(loadCart, () => true))) throw new Error('Nobody knows what is in the cart');
  const isThere = plainItems(productId).some(({ _id }) => _id === former);
  if (!isThere && !(await clearOffersOf(productId, PATIENCE))) throw new Error('Another offer still waits in the cart');
  const others = plainItems(productId).flatMap(({ _id }) => (_id === former ? [] : _id));
  const put = () => plainItems(productId).filter(({ _id }) => !others.includes(_id));
  const end = await bringTo(1, () => piecesIn(put()), { productId, variantId: '', price, shopId });
  if (end.is !== 'done') await lookFor(loadCart, () => true);
  const [item] = put();
  if (item?.quantity === 1) return item._id;
  if (end.is === 'refused') return end;
  throw new Error('The offer doesn’t wait in the cart');
}

const inTurn = queue();

/** Runs `work` once all earlier changes to the cart are over: only then its reply tells what it has changed itself. */
export const inCart = <End>(work: () => Promise<End>): Promise<End> => inTurnOfAsker(inTurn, work);

/** In ms: a cart that was read within this time isn't read again. */
const FRESH = 60_000;

/** Reads the cart unless it is known. A change that got no answer may have made it, and a second one would hide it. */
async function findCart() {
  const isKnown = known.user === asker() && Date.now() - known.at < FRESH;
  if (!isKnown || !store.getState().marketplace.cartid) await readCart();
}

/** The pauses before the next reads of the cart, in ms: until then a change without an answer can still arrive. */
const READS = [5000, 10_000, 15_000, 30_000, 60_000, 60_000];
let unclearOnes = 0;
/** Reads the cart again and again, so that pages show changes that arrive late. */
async function readLater() {
  unclearOnes += 1;
  const own = unclearOnes;
  for (const time of READS) {
    await forAsker(new Promise(resolve => setTimeout(resolve, time)));
    if (own !== unclearOnes) return;
    await readCart().catch(unlessLeft);
  }
}

/** Changes the cart. Whatever becomes of the answer, the pages show what the service has. */
async function changeCart(what: Kind, { quantity, ...goods }: Change): Promise<Outcome | End<never>> {
  const end = await inCart(async (): Promise<Outcome> => {
    const isFound = await findCart().then(() => true, unlessLeft);
    if (!isFound) return { is: 'refused', text: textOf('app', 'noLine'), reply: undefined };
    const { price, shopId } = itemWith(goods, 'mall') ?? itemWith(goods, 'minimart') ?? {};
    const wanted = Math.max(0, amountOf(goods) + (what === 'add' ? quantity : -quantity));
    const outcome = await bringTo(wanted, () => amountOf(goods), { price, shopId, ...goods });
    if (outcome.is === 'done' || (outcome.is === 'refused' && outcome.hasStayed)) return outcome;
    // If this can't be read now, the next press reads it first.
    known = { ...known, at: 0 };
    await lookFor(readCart, () => outcome.is === 'refused' || amountOf(goods) === wanted);
    return amountOf(goods) === wanted ? { is: 'done', reply: undefined } : outcome;
  });
  if (end.is !== 'unclear') return end;
  toast(wordOf(words, 'unclear'), 'long');
  void readLater().catch(() => undefined);
  return { is: 'unclear', isTold: true };
}

export const addToCart = (goods: Change & Pick<CartItem, 'price' | 'shopId'>) => changeCart('add', goods);
export const removeFromCart = (goods: Change) => changeCart('remove', goods);
