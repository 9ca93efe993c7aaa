import { record, text } from '@/api/read';
import { request } from '@/api/request';
import { toast } from '@/platform/notices';
import { onClear } from '@/store/session';
import { store } from '@/store/store';
import { savePhoneNumber, saveUserToken } from '@/store/user';
import { again, chances } from '@/test/chances';
import { onOwnClock } from '@/test/onOwnClock';
import { addToCart, cartItems, readCart, removeFromCart } from './cart';
import { askProducts } from './catalogue';
import { pressHeart } from './hearts';
import { hasHeart } from './knownHearts';
import { productOf } from './product';

jest.mock('@/api/request');
jest.mock('@/platform/notices');

const chance = chances();
const oneOf = <Item>(...items: Item[]) => items[Math.floor(chance() * items.length)];
const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time));

/** The marketplace of one user, and how bad the line to it is. */
const carts: { _id: string; mallItems: { _id: string; productId: string; variantId?: string; quantity: number }[] }[] =
  [];
const favourites = new Set<string>();
/** Requests that have arrived long after their line broke. */
let lateOnes = 0;
/**
 * Goods of which one piece too many is left. Nothing here presses "-", so the app removes only pieces that came twice,
 * and this removal got lost.
 */
const surplus: string[] = [];
let isBad = true;
const goods = ['rice', 'honey', 'batik'];

function changeCart(path: string, { productId, variantId, quantity, cartId }: Record<string, unknown>) {
  if (path.includes('create')) carts.push({ _id: `cart${carts.length}`, mallItems: [] });
  const cart = path.includes('create') ? carts.at(-1) : carts.find(({ _id }) => _id === cartId);
  if (!cart) return { success: false, message: 'No such cart' };
  const by = Number(quantity) * (path.includes('remove') ? -1 : 1);
  // The market puts new pieces of the tea into another item than the app means.
  const kind = productId === 'tea' ? 'green' : text(variantId);
  const known = cart.mallItems.find(item => item.productId === productId && item.variantId === kind);
  if (known) known.quantity += by;
  else if (by < 0) return { success: false, message: 'No such item' };
  else cart.mallItems.push({ _id: text(productId), productId: text(productId), variantId: kind, quantity: by });
  cart.mallItems = cart.mallItems.filter(item => item.quantity > 0);
  return { success: true, cart: [cart] };
}

function answer(url: string, body: Record<string, unknown>) {
  const path = new URL(url).pathname;
  const product = (_id: string) => ({ _id, addedToFavorites: favourites.has(_id) });
  if (path.endsWith('getCart')) return { success: true, cart: carts.slice(-1) };
  if (path.includes('/cart/')) return changeCart(path, body);
  if (path.endsWith('/list')) return { success: true, products: goods.map(product) };
  if (path.endsWith('/detail')) return { success: true, product: product(url.split('=').at(-1) ?? '') };
  if (body.action === 'addToFavorites') favourites.add(text(body.productId));
  else favourites.delete(text(body.productId));
  return { success: true };
}

jest.mocked(request).mockImplementation(async ({ url, body }) => {
  const fate = isBad ? oneOf('refused', 'lost', 'garbled', 'late', 'late', 'twice', 'good', 'good') : 'good';
  await pause(chance() * 4);
  if (fate === 'refused') {
    const arrives = /addToCart|productFavorites/.test(url) && chance() < 0.5;
    const arrive = () => {
      lateOnes += 1;
      answer(url, record(JSON.parse(String(body))));
    };
    if (arrives) setTimeout(arrive, chance() * 60_000);
    if (url.includes('removeFromCart')) surplus.push(text(record(JSON.parse(String(body))).productId));
    throw new Error('No line');
  }
  const sent = record(JSON.parse(String(body ?? '{}')));
  if (fate === 'twice' && url.endsWith('addToCart')) answer(url, sent);
  const reply = JSON.stringify(answer(url, sent));
  await pause(chance() * (fate === 'late' ? 40 : 4));
  if (fate === 'lost') throw new Error('No answer');
  return { status: 200, body: fate === 'garbled' ? reply.slice(0, 20) : reply };
});

/** Signs somebody in whose cart is empty. */
function become(name: string) {
  store.dispatch(onClear());
  carts.splice(0);
  store.dispatch(saveUserToken(name));
  store.dispatch(savePhoneNumber(name));
}
beforeAll(() => become('siti'));

const amounts = (items: readonly { productId: string; quantity: number }[] = []) =>
  Object.fromEntries(items.map(({ productId, quantity }) => [productId, quantity]));
const shown = () => amounts(cartItems(store.getState().marketplace.cart, 'mall'));
const held = () => amounts(carts[0]?.mallItems);

test(`the cart has what the user was told, and the phone shows what it has, however late that came (${again})`, () =>
  onOwnClock(async () => {
    for (let user = 0; user < 100; user += 1) {
      become(`user${user}`);
      surplus.splice(0);
      const told: Record<string, string[]> = {};
      const add = async (productId = '') => {
        const variantId = productId === 'batik' ? 'red' : '';
        const { is } = await addToCart({ productId, variantId, quantity: 1, price: 5, shopId: 's' });
        told[productId] = [...(told[productId] ?? []), is];
      };
      isBad = true;
      for (let round = 0; round < 10; round += 1) {
        await Promise.all([add(oneOf(...goods)), readCart().catch(() => {}), add(oneOf(...goods))]);
      }
      isBad = false;
      // Until then requests can be on their way, and the app looks for them.
      await pause(30 * 60_000);
      expect(shown()).toEqual(held());
      // None, where the line let nothing through.
      expect(carts.length).toBeLessThanOrEqual(1);
      for (const [productId, ends] of Object.entries(told)) {
        const isIn = ends.filter(is => is === 'done').length;
        const mayBe = ends.filter(is => is === 'unclear').length + surplus.filter(id => id === productId).length;
        expect(held()[productId] ?? 0).toBeGreaterThanOrEqual(isIn);
        expect(held()[productId] ?? 0).toBeLessThanOrEqual(isIn + mayBe);
      }
    }
  }));

test('pieces that the line adds twice are there as often as "+" was pressed', () =>
  onOwnClock(async () => {
    become('dewi');
    isBad = false;
    const goods = { productId: 'rice', variantId: '' };
    await addToCart({ ...goods, quantity: 3, price: 5, shopId: 's' });
    const bringTwice = () =>
      jest.mocked(request).mockImplementationOnce(async ({ url, body }) => {
        answer(url, record(JSON.parse(String(body))));
        return { status: 200, body: JSON.stringify(answer(url, record(JSON.parse(String(body))))) };
      });
    bringTwice();
    await addToCart({ ...goods, quantity: 1, price: 5, shopId: 's' });
    expect(held()).toEqual({ rice: 4 });
    bringTwice();
    await removeFromCart({ ...goods, quantity: 1 });
    expect(held()).toEqual({ rice: 3 });
    expect(shown()).toEqual(held());
  }));

test('pieces that the market puts into another item are added once', () =>
  onOwnClock(async () => {
    become('maya');
    isBad = false;
    await addToCart({ productId: 'tea', variantId: '', quantity: 1, price: 5, shopId: 's' });
    expect(held()).toEqual({ tea: 1 });
  }));

test('an item that is deleted stays away, however late an earlier "-" arrives', () =>
  onOwnClock(async () => {
    become('budi');
    isBad = false;
    const goods = { productId: 'rice', variantId: '' };
    await addToCart({ ...goods, quantity: 3, price: 5, shopId: 's' });
    jest.mocked(request).mockImplementationOnce(async ({ url, body }) => {
      setTimeout(() => answer(url, record(JSON.parse(String(body)))), 5000);
      throw new Error('No line');
    });
    expect(await removeFromCart({ ...goods, quantity: 1 })).toMatchObject({ is: 'unclear' });
    await pause(1000);
    expect(held()).toEqual({ rice: 2 });
    expect(await removeFromCart({ ...goods, quantity: 3 })).toMatchObject({ is: 'done' });
    expect(held()).toEqual({});
  }));

test(`a heart is what the service has, or the user is told that it may not be (${again})`, () =>
  onOwnClock(async () => {
    const products = goods.map(_id => productOf({ _id }) ?? fail());
    const look = () => askProducts({ productsFrom: 'mall' }).catch(() => {});
    isBad = true;
    const wrong: string[] = [];
    for (let round = 0; round < 1000; round += 1) {
      const product = oneOf(...products) ?? fail();
      jest.mocked(toast).mockClear();
      const before = lateOnes;
      // The second tap comes while the first one's answer is on its way, as do older answers.
      await Promise.all([look(), pressHeart(product, 'mall'), pressHeart(product, 'mall'), look()]);
      const isTold = jest.mocked(toast).mock.calls.length > 0;
      // A late request that has arrived meanwhile is undone only a moment later.
      const isQuiet = lateOnes === before;
      if (!isTold && isQuiet && hasHeart(product) !== favourites.has(product._id)) wrong.push(`round ${round}`);
    }
    expect(wrong).toEqual([]);
    isBad = false;
    await pause(11 * 60_000);
    expect(products.filter(product => hasHeart(product) !== favourites.has(product._id))).toEqual([]);
  }));
