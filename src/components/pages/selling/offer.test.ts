import { at, text } from '@/api/read';
import { request } from '@/api/request';
import { cartItems, readCart } from '@/components/organism/market/cart';
import { readProduct } from '@/components/organism/market/product';
import { toast } from '@/platform/notices';
import { store } from '@/store/store';
import { savePhoneNumber } from '@/store/user';
import { onOwnClock } from '@/test/onOwnClock';
import { makeOffer } from './offer';

jest.mock('@/api/request');
jest.mock('@/platform/notices');

type Item = { _id: string; price: number; quantity: number };
const bicycle = { _id: 'bicycle', title: 'Sepeda Lipat', makeOffer: true, original_price: 1000 };
const own: Item = { _id: 'own', price: 1000, quantity: 2 };

/** The buyer's items and offers at the market. */
let items: Item[] = [];
let offered: number[] = [];
/**
 * When the next request to each of these arrives: so many ms after its line broke, together with the next one, or
 * twice.
 */
let late: Record<string, number | 'with the next' | 'twice'> = {};
/** Whether later requests have the same fault. */
let staysLate = false;
let waiting: (() => void) | undefined;
let count = 0;

function take(path: string, body: unknown): object {
  if (path === 'addToCart' || path === 'createCart') {
    const [price, quantity] = [Number(at(body, 'price')), Number(at(body, 'quantity'))];
    const same = items.find(item => item.price === price);
    count += 1;
    if (same) items = items.map(item => (item === same ? { ...same, quantity: same.quantity + quantity } : item));
    else items = [...items, { _id: `item${count}`, price, quantity }].sort((a, b) => b.price - a.price);
  }
  if (path === 'removeFromCart') {
    const last = items.at(-1);
    const quantity = (last?.quantity ?? 0) - Number(at(body, 'quantity'));
    items = [...items.slice(0, -1), ...(last && quantity > 0 ? [{ ...last, quantity }] : [])];
  }
  if (path === 'makeOffer') {
    const item = items.find(({ _id }) => _id === at(body, 'items', 0, '_id'));
    if (!item) return { success: false };
    items = items.filter(each => each !== item);
    offered = [...offered, item.price];
  }
  const minimartItems = items.map(item => ({ ...item, productId: bicycle._id, product: bicycle }));
  return {
    success: true,
    cart: [{ _id: 'cart', mallItems: [], minimartItems }],
    orders: offered.map(price => ({ items: [{ price, updatedAt: '' }] })),
  };
}

beforeEach(() => {
  items = [own];
  offered = [];
  late = {};
  jest.mocked(toast).mockClear();
  store.dispatch(savePhoneNumber(`budi${Math.random()}`));
  jest.mocked(request).mockImplementation(async ({ url, body }) => {
    const path = text(url.split('/').at(-1));
    const sent: unknown = JSON.parse(text(body) || '{}');
    const time = late[path];
    if (!staysLate) delete late[path];
    if (time === 'twice') take(path, sent);
    else if (time === 'with the next') waiting = () => take(path, sent);
    else if (time) setTimeout(() => take(path, sent), time);
    if (time && time !== 'twice') throw new Error('No answer');
    if (path === 'makeOffer') {
      waiting?.();
      waiting = undefined;
    }
    return { status: 200, body: JSON.stringify(take(path, sent)) };
  });
});

const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time));
const shown = () => cartItems(store.getState().marketplace.cart, 'minimart').map(({ _id }) => _id);
const offer = (price = '700') => makeOffer(readProduct(bicycle), price);

test.each<[string, typeof late, string, number[]]>([
  ['with a good line', {}, 'done', [700]],
  ['when it comes late', { makeOffer: 2000 }, 'done', [700]],
  ['when it comes long after', { makeOffer: 60_000, removeFromCart: 90_000 }, 'done', [700]],
  ['when its second copy meets the first', { makeOffer: 'with the next' }, 'done', [700]],
  ['when everything comes twice', { addToCart: 'twice', removeFromCart: 'twice', makeOffer: 'twice' }, 'done', [700]],
  ['unless its line comes late', { addToCart: 60_000 }, 'refused', []],
])('what the buyer offers is offered once, and their own item stays: %s', (_how, how, end, wanted) =>
  onOwnClock(async () => {
    await readCart();
    late = how;
    expect(await offer()).toMatchObject({ is: end });
    await pause(30 * 60_000);
    await readCart();
    expect(shown()).toEqual(['own']);
    await pause(30 * 60_000);
    expect({ offered, items }).toEqual({ offered: wanted, items: [own] });
    const told = jest.mocked(toast).mock.calls.map(([words]) => words);
    expect(told).toEqual([]);
  }),
);

test.each([
  ['the same again', '700', 60_000, [700]],
  ['another price', '600', 60_000, [600]],
  ['another price, once the first has come,', '600', 6000, [700, 600]],
])('whoever offers %s while nobody knows of the first has made that offer', (_what, price, time, wanted) =>
  onOwnClock(async () => {
    await readCart();
    late = { makeOffer: time };
    staysLate = true;
    expect(await offer()).toMatchObject({ is: 'unclear' });
    staysLate = false;
    late = {};
    if (time < 10_000) await pause(time);
    expect(await offer(price)).toMatchObject({ is: 'done' });
    await pause(30 * 60_000);
    expect({ offered, items }).toEqual({ offered: wanted, items: [own] });
  }),
);

test.each<[string, typeof late]>([
  ['the line brings that twice', { removeFromCart: 'twice' }],
  ['the request arrives after the app has looked again', { removeFromCart: 20_000 }],
])('only what was to be offered leaves the cart, though %s', (_what, how) =>
  onOwnClock(async () => {
    items = [own, { _id: 'left', price: 700, quantity: 1 }];
    late = how;
    await readCart();
    await pause(10_000);
    await readCart();
    await pause(30 * 60_000);
    expect(items).toMatchObject([{ price: own.price, quantity: own.quantity }]);
  }),
);

test('the buyer’s own item isn’t taken for an offer when the price rises', async () => {
  await readCart();
  bicycle.original_price = 1200;
  await readCart();
  expect(shown()).toEqual(['own']);
  items = [own, { _id: 'left', price: 700, quantity: 1 }];
  await readCart();
  expect(shown()).toEqual(['own']);
  bicycle.original_price = 1000;
});
