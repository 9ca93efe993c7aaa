import { at } from '@/api/read';
import { request } from '@/api/request';
import { goodsChanged } from '@/components/organism/market/goodsEvents';
import { alert } from '@/platform/notices';
import { buttonsOf } from '@/platform/notices/noticeBoard';
import { store } from '@/store/store';
import { savePhoneNumber, setShopToken } from '@/store/user';
import { onOwnClock } from '@/test/onOwnClock';
import { entriesOf, type ListingEntries } from './listingEntries';
import { type Listing, listingOf } from './ownListings';
import { relist } from './relist';
import { addListing, changeIn, changeListing, withdrawListing } from './submitListing';

jest.mock('@/api/request');
jest.mock('@/platform/notices');

type Product = Record<string, unknown>;
const lamp: Product = {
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

/** How requests travel. A late one arrives after so many milliseconds, and its answer gets lost. */
type Line = 'good' | 'loses answers' | 'loses requests' | { late: number };
/** The market's products, and how its line behaves. */
let products: Product[] = [];
let line: Line = 'good';
let sent: FormData[] = [];

/** The listing in a sent form, with the market's own types. */
function said(form: FormData): Product {
  const texts = Object.fromEntries(form) as Record<string, string>;
  const [variant] = JSON.parse(texts.variants ?? '[{}]');
  const numbers = ['width', 'length', 'height', 'weight'].filter(name => name in texts);
  return {
    ...texts,
    ...Object.fromEntries(numbers.map(name => [name, Number(texts[name])])),
    ...(texts.description && { description: texts.description.replaceAll(/\r?\n/g, '\r\n') }),
    ...(texts.expiryDate && { expiryDate: new Date(texts.expiryDate).toISOString() }),
    ...(texts.shipping && { shipping: JSON.parse(texts.shipping) }),
    isRemoved: texts.isRemoved === 'true',
    makeOffer: texts.makeOffer === 'true',
    sellToMerchant: texts.sellToMerchant === 'true',
    ...(texts.variants && { variants: [{ ...variant, _id: 'only', quantity: Number(variant.quantity) }] }),
  };
}

function take(url: string, form: FormData) {
  if (url.endsWith('/create')) products = [{ ...lamp, ...said(form), _id: `new${products.length}` }, ...products];
  else products = products.map(each => (each._id === form.get('productId') ? { ...each, ...said(form) } : each));
}

const isSold = (product: Product) => at(product, 'variants', 0, 'quantity') === 0;

beforeEach(() => {
  products = [lamp];
  line = 'good';
  sent = [];
  store.dispatch(savePhoneNumber(`siti${Math.random()}`));
  store.dispatch(setShopToken('shop'));
  jest.mocked(request).mockImplementation(async ({ url, body }) => {
    const answer = (reply: object) => ({ status: 200, body: JSON.stringify({ success: true, ...reply }) });
    if (url.endsWith('/myListing')) {
      const wantsSold = String(body).includes('"sold"');
      return answer({ products: products.filter(each => !each.isRemoved && isSold(each) === wantsSold) });
    }
    if (!(body instanceof FormData)) return answer({ product: products.find(({ _id }) => url.endsWith(`=${_id}`)) });
    sent.push(body);
    const fate = line;
    if (typeof fate === 'object') setTimeout(() => take(url, body), fate.late);
    else if (fate !== 'loses requests') take(url, body);
    if (fate !== 'good') throw new Error('No answer');
    return answer({});
  });
});

const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time));
/** In ms: after this time no request is on its way any more. */
const LONG = 30 * 60_000;
const change = (listing: Listing, wish: Partial<ListingEntries>) =>
  changeListing(changeIn(listing, { ...entriesOf(listing), ...wish }));
const now = () => known(products.find(({ _id }) => _id === 'lamp'));

test.each<[string, Partial<ListingEntries>]>([
  ['weight', { weight: '0,7' }],
  ['description', { description: 'Kayu\njati' }],
  ['condition', { condition: 'Bekas, baik' }],
  ['delivery', { shippingType: ['cod', 'ncs'] }],
  ['number', { quantiy: '8' }],
])('a change of the %s whose answer got lost is known by what the listing has, and reloads lists once', (_what, wish) =>
  onOwnClock(async () => {
    line = 'loses answers';
    const reload = jest.fn();
    const stop = goodsChanged.listen(reload);
    expect(await change(known(lamp), wish)).toMatchObject({ is: 'done' });
    expect(reload).toHaveBeenCalledTimes(1);
    stop();
    const length = sent.length;
    await pause(LONG);
    expect(sent).toHaveLength(length);
  }),
);

type Change = (listing: Listing) => Promise<unknown>;
const cheap: Change = listing => change(listing, { price: '10.000' });
const dear: Change = listing => change(listing, { price: '100.000' });
const again: Change = listing => relist(listing, { quantiy: '3', expiryDate: '2041-01-01T00:00:00.000Z' });
const asNow = () => [now().piece.base_price, now().piece.quantity, now().isRemoved];

test.each<[string, Change, Change, unknown[]]>([
  ['a price', cheap, dear, ['100000', '5', false]],
  ['a withdrawal', withdrawListing, dear, ['100000', '5', false]],
  ['a price after it was put up again', again, listing => change(listing, { price: '9.000' }), ['9000', '3', false]],
  ['putting it up again', withdrawListing, again, ['85000', '3', false]],
])('the last word on a listing counts, however late the one before arrives: %s', (_what, first, last, end) =>
  onOwnClock(async () => {
    line = { late: 25_000 };
    expect(await first(known(lamp))).toMatchObject({ is: 'unclear' });
    line = 'good';
    expect(await last(known(lamp))).toMatchObject({ is: 'done' });
    await pause(LONG);
    expect(asNow()).toEqual(end);
  }),
);

/** Buyers take all pieces but this many. */
const leave = (quantity: number) => {
  products = products.map(each => ({ ...each, variants: [{ ...Object(at(each, 'variants', 0)), quantity }] }));
};

test.each<[string, Line, number]>([
  ['had arrived', 'loses answers', 7],
  ['had never come', 'loses requests', 3],
])('what was sold stays sold when a change is sent again that %s', (_what, how, left) =>
  onOwnClock(async () => {
    const press = () => change(known(lamp), { quantiy: '9' });
    line = how;
    await press();
    leave(left);
    line = 'good';
    await press();
    await pause(LONG);
    expect(asNow()).toEqual(['85000', '7', false]);
  }),
);

test.each([
  ['keeps its discount while its price stays', { title: 'Lampu kayu' }, 5, 20],
  ['is sold at the new price alone', { price: '90.000' }, 5, 0],
  ['isn’t sent once it has been sold', { title: 'Lampu kayu' }, 0, undefined],
])('a changed listing %s', async (_what, wish, left, discount) => {
  const withLeft = (quantity: number) => ({
    ...lamp,
    variants: [{ ...Object(at(lamp, 'variants', 0)), discount_price: 20, quantity }],
  });
  products = [withLeft(left)];
  const outcome = await change(known(withLeft(1)), wish);
  expect(outcome).toMatchObject(left ? { is: 'done' } : { is: 'refused', text: expect.stringContaining('sold') });
  const discounts = sent.map(form => JSON.parse(String(form.get('variants')))[0].discount_price);
  expect(discounts).toEqual(left ? [discount] : []);
});

describe('a new listing whose answer got lost', () => {
  const post = (form: string, wish: Partial<ListingEntries>) => {
    const { _id, ...like } = lamp;
    const entries = { ...entriesOf(known({ ...like, _id: 'form' })), ...wish };
    return addListing({ form, entries, usualAddressId: 'home' });
  };
  const others = () => products.filter(({ _id, isRemoved }) => _id !== 'lamp' && !isRemoved);
  const stand = () => others().map(each => [each.title, known(each).piece.base_price]);
  beforeEach(() => {
    products = [];
  });

  test.each<[string, Partial<ListingEntries>[]]>([
    ['its price', [{ price: '10.000' }, { price: '100.000' }]],
    ['its name, and back again', [{ title: 'Lampu' }, { title: 'Lampu kayu' }, { title: 'Lampu' }]],
  ])('is on sale once, as its form said last, when its seller corrects %s', (_what, wishes) =>
    onOwnClock(async () => {
      for (const [place, wish] of wishes.entries()) {
        line = place < wishes.length - 1 ? { late: 60_000 } : 'good';
        await post('one', wish);
      }
      expect(others()).toHaveLength(1);
      const wanted = stand();
      await pause(LONG);
      expect(products).toHaveLength(wishes.length);
      expect(stand()).toEqual(wanted);
    }),
  );

  /** Answers the question whether the seller wants both listings. */
  const answer = (place: number) =>
    jest.mocked(alert).mockImplementation(async (_title, _text, buttons) => buttonsOf(buttons)[place]?.onPress?.());

  test.each([
    ['once when its seller doesn’t send it again', 0, 1],
    ['twice when they do', 1, 2],
  ])('is there %s', (_how, pressed, times) =>
    onOwnClock(async () => {
      answer(pressed);
      line = { late: 60_000 };
      await post('one', {});
      line = 'good';
      await post('one', {});
      await pause(LONG);
      expect(others()).toHaveLength(times);
    }),
  );

  test('stays when its seller withdraws the second one', () =>
    onOwnClock(async () => {
      answer(1);
      line = { late: 8000 };
      await post('one', {});
      line = 'good';
      await post('one', {});
      await pause(10_000);
      const [one, other] = others().map(known);
      if (one) await withdrawListing(one);
      await pause(LONG);
      expect(others()).toMatchObject([{ _id: other?._id }]);
    }));

  test('has nothing to do with the next form', () =>
    onOwnClock(async () => {
      line = { late: 60_000 };
      await post('one', { title: 'Lampu' });
      line = 'good';
      await post('two', { title: 'Kursi' });
      await pause(LONG);
      expect(others().map(({ title }) => title)).toEqual(['Lampu', 'Kursi']);
    }));
});
