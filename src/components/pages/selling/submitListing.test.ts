import { request } from '@/api/request';
import { store } from '@/store/store';
import { saveUserToken, setShopToken } from '@/store/user';
import { blankListing, entriesOf, type ListingEntries } from './entries';
import { type Listing, listingOf } from './listings';
import { forgetSent, publish, update, withdrawLate } from './submitListing';

jest.mock('@/api/request');

const lamp = {
  _id: 'lamp',
  title: 'Lampu tidur',
  description: 'Kayu',
  category: 'Rumah',
  subCategory: 'Lampu',
  condition: 'Baru',
  expiryDate: '2040-01-01T00:00:00.000Z',
  ...{ width: 20, length: 20, height: 30, weight: 0.5 },
  ...{ makeOffer: true, sellToMerchant: false, productsFrom: 'minimart', videos: [], images: ['a.jpg', 'b.jpg'] },
  shipping: ['cod'],
  pickUpAddress: [{ _id: 'home', fullName: 'Siti' }],
  variants: [{ _id: 'only', base_price: 85000, quantity: 5, minimum_purchase: 1, discount_price: 0, status: true }],
};

function known(value: unknown): Listing {
  const listing = listingOf(value);
  if (!listing) throw new Error('This is a listing');
  return listing;
}

const realTimeout = setTimeout;

beforeEach(() => {
  // Nobody waits between the looks.
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(work => realTimeout(work, 0));
  store.dispatch(saveUserToken('siti'));
  store.dispatch(setShopToken('shop'));
});
afterEach(() => jest.restoreAllMocks());

test.each<[string, Partial<ListingEntries>, object]>([
  ['weight', { weight: '0,7' }, { weight: 0.7 }],
  ['description', { description: 'Kayu\njati' }, { description: 'Kayu\r\njati' }],
  ['condition', { condition: 'Bekas, baik' }, { condition: 'Bekas, baik' }],
  ['delivery', { shippingType: ['cod', 'ncs'] }, { shipping: ['cod', 'ncs'] }],
])('a change of the %s without an answer is done only when the listing has it', async (_what, wish, change) => {
  let stored: object = lamp;
  let arrives = false;
  jest.mocked(request).mockImplementation(async ({ url }) => {
    if (url.includes('/product/detail'))
      return { status: 200, body: JSON.stringify({ success: true, product: stored }) };
    if (arrives) stored = { ...lamp, ...change };
    throw new Error('No answer');
  });
  const listing = known(lamp);
  const entries = { ...entriesOf(listing), ...wish };
  expect(await update(listing, entries)).toEqual({ is: 'unclear' });
  arrives = true;
  expect(await update(listing, entries)).toMatchObject({ is: 'done' });
});

test.each([
  ['keeps its discount while its price stays', { title: 'Lampu kayu' }, 5, 20],
  ['is sold at the new price alone', { price: '90.000' }, 5, 0],
  ['isn’t sent once it has been sold', { title: 'Lampu kayu' }, 0, undefined],
])('a changed listing %s', async (_what, wish, left, discount) => {
  const asNow = (quantity: number) => ({ ...lamp, variants: [{ ...lamp.variants[0], discount_price: 20, quantity }] });
  const sent: unknown[] = [];
  jest.mocked(request).mockImplementation(async ({ url, body }) => {
    if (body instanceof FormData) sent.push(JSON.parse(String(body.get('variants')))[0].discount_price);
    return { status: 200, body: JSON.stringify({ success: true, product: url.includes('/detail') && asNow(left) }) };
  });
  const listing = known(asNow(1));
  const outcome = await update(listing, { ...entriesOf(listing), ...wish });
  expect(outcome).toMatchObject(left ? { is: 'done' } : { is: 'refused', text: expect.stringContaining('sold') });
  expect(sent).toEqual(left ? [discount] : []);
});

describe('a listing whose answer got lost', () => {
  type Product = { _id: string; title: unknown; expiryDate: unknown };
  let onSale: Product[] = [];
  let sold: Product[] = [];
  /** On their way, though nobody waits for them any more. */
  let late: Product[] = [];
  let line: 'good' | 'late' | 'refuses' = 'good';
  let count = 0;

  beforeEach(async () => {
    [onSale, sold, late] = [[], [], []];
    await forgetSent();
    jest.mocked(request).mockImplementation(async ({ url, body }) => {
      const answer = (reply: object) => ({ status: 200, body: JSON.stringify(reply) });
      if (url.endsWith('/myListing'))
        return answer({ success: true, products: String(body).includes('"sold"') ? sold : onSale });
      const field = (name: string) => (body instanceof FormData ? body.get(name) : undefined);
      if (url.endsWith('/update')) {
        onSale = onSale.filter(({ _id }) => _id !== field('_id'));
        return answer({ success: true });
      }
      if (line === 'refuses') return answer({ success: false, message: 'No' });
      count += 1;
      const product = { _id: `${count}`, title: field('title'), expiryDate: field('expiryDate') };
      if (line === 'good') {
        onSale = [product, ...onSale];
        return answer({ success: true });
      }
      late.push(product);
      throw new Error('No answer');
    });
  });

  const post = (title: string) =>
    publish({ ...blankListing('Rumah'), title, expiryDate: '2040-01-01T00:00:00.000Z' }, 'home');
  const arrive = () => {
    onSale = [...onSale, ...late.splice(0)];
  };
  const titles = () => onSale.map(({ title }) => title);

  test.each([
    ['again', ['Lampu', 'Lampu']],
    ['under another name', ['Lampu', 'Lampu kayu']],
    ['under other names, and the first again', ['Lampu', 'Lampu kayu', 'Lampu']],
  ])('is there once when it was sent %s, however late it arrives', async (_how, names) => {
    for (const [place, name] of names.entries()) {
      line = place < names.length - 1 ? 'late' : 'good';
      await post(name);
    }
    arrive();
    expect(onSale).toHaveLength(names.length);
    await withdrawLate();
    expect(titles()).toEqual(names.slice(-1));
  });

  test('leaves nothing on sale when one of its copies was sold', async () => {
    line = 'late';
    await post('Lampu');
    line = 'good';
    await post('Lampu');
    [sold, onSale] = [onSale, []];
    arrive();
    await withdrawLate();
    expect(titles()).toEqual([]);
  });

  test('is found by the next press, although the one between was refused', async () => {
    line = 'late';
    await post('Lampu');
    line = 'refuses';
    expect(await post('Lampu kayu')).toMatchObject({ is: 'refused' });
    arrive();
    expect(await post('Lampu kayu')).toEqual({ is: 'found', isOlder: true });
    expect(titles()).toEqual(['Lampu']);
  });

  test('has nothing to do with the next form', async () => {
    line = 'late';
    await post('Lampu');
    arrive();
    await forgetSent();
    line = 'good';
    expect(await post('Kursi')).toMatchObject({ is: 'done' });
    expect(titles()).toEqual(['Kursi', 'Lampu']);
  });
});
