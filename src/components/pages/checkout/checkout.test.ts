import { changesIn, itemsOf, lackOf, sumsOf } from '@/components/organism/checkout/purchase';
import { cartLines } from '@/components/organism/market/cart';
import { boughtLines, courierFee, quotesIn, sellersOf, unreachable } from './couriers';

type Wanted = { _id: string; variantId?: string; shop?: string; price?: number; quantity?: number; product?: object };

/** A cart as the service tells it. */
const cartOf = (...lines: Wanted[]) => ({
  minimartItems: lines.map(({ shop = 'A', price = 10_000, quantity = 1, product, ...line }) => ({
    ...{ ...line, productId: 'same', price, quantity, shop: { name: shop } },
    product: { _id: 'same', title: line._id, ...product },
  })),
});
const linesOf = (...lines: Wanted[]) => cartLines(cartOf(...lines), 'minimart');

const offers = (...prices: [Service: string, TotalPrice: number | string][]) => ({
  code: '200',
  data: prices.map(([Service, TotalPrice]) => ({ Service, TotalPrice })),
});
const quotesFor = (prices: Record<string, object>) =>
  quotesIn({ success: true, items: Object.entries(prices).map(([itemId, price]) => ({ itemId, price })) }) ?? [];

const basket = linesOf({ _id: 'rice' }, { _id: 'tea' }, { _id: 'coffee', quantity: 2 }, { _id: 'mat', shop: 'B' });
const [rice, ...sent] = basket;
const quotes = quotesFor({
  tea: offers(['REG', '11000'], ['ONS', '20000']),
  coffee: offers(['REG', 12_000]),
  mat: offers(['REG', 18_000], ['ONS', 30_000]),
});

test('every seller’s courier is paid once, by the first line that goes with them, and cash stays out of it', () => {
  const sellers = sellersOf(sent, quotes, { A: 'ONS', B: 'gone' });
  expect(courierFee(sellers)).toBe(38_000);
  const purchase = {
    half: 'minimart' as const,
    isSingle: false,
    lines: boughtLines(basket, sellers, line => line !== rice),
  };
  expect(sumsOf(purchase)).toEqual({ goods: 50_000, courier: 38_000, inCash: 10_000, now: 78_000 });
  // All are of one product, and each is ordered for itself.
  expect(itemsOf(purchase)).toEqual([
    { _id: 'rice', price: 10_000, paymentMode: 'cod' },
    ...[
      ['tea', 'ONS', '20000', true] as const,
      ['coffee', 'ONS', '20000', false] as const,
      ['mat', 'REG', 18_000, true] as const,
    ].map(([_id, Service, TotalPrice, useShippingPrice]) => ({
      ...{ _id, price: 10_000, paymentMode: 'online', service_code: 'JNE_OKE', useShippingPrice },
      ...{ shipping: { Service, TotalPrice }, service_price: Number(TotalPrice) },
    })),
  ]);
});

test.each<[string, object]>([
  ['a place where it doesn’t go', { code: '404', data: [{ Service: 'REG', TotalPrice: 1 }] }],
  ['an offer without services', { code: '200' }],
  ['half a quote', {}],
])('%s leaves the whole basket without a courier, and names the line', (_what, price) => {
  const some = quotesFor({ tea: offers(['REG', 11_000]), coffee: price, mat: offers(['REG', 18_000]) });
  expect(sellersOf(sent, some, {})).toEqual([]);
  expect(unreachable(sent, some).map(({ _id }) => _id)).toEqual(['coffee']);
});

test.each<[string, Wanted | undefined, RegExp | undefined]>([
  ['nothing', { _id: 'tea' }, undefined],
  ['another line', { _id: 'other' }, /“tea” is no longer/],
  ['the price', { _id: 'tea', price: 12_000 }, /now costs Rp 12.000 instead of Rp 10.000/],
  ['the number', { _id: 'tea', quantity: 3 }, /now has 3 of “tea”/],
  ['the stock', { _id: 'tea', product: { isSoldOut: true } }, /sold out/],
  ['its variant', { _id: 'tea', product: { variants: [{ _id: 'new' }] } }, /sold out/],
])('what has changed since it was confirmed is told by name: %s', (_what, now, said) => {
  const bought = {
    half: 'minimart' as const,
    isSingle: true,
    lines: boughtLines(linesOf({ _id: 'tea' }), [], () => false),
  };
  const changes = changesIn(bought, cartOf(...(now ? [now] : [])));
  expect(changes).toEqual(said ? [expect.stringMatching(said)] : []);
});

test('of two lines of one product, the one that there is too little of is named', () => {
  const variants = [
    { _id: 'big', size: 'XL', color: 'hijau tua', quantity: 1 },
    { _id: 'small', size: 'S', quantity: 9 },
  ];
  const lines = linesOf(
    ...variants.map(({ _id: variantId }) => ({ _id: 'shirt', variantId, quantity: 2, product: { variants } })),
  );
  expect(lines.map(lackOf)).toEqual(['Only 1 of “shirt (XL, Hijau Tua)” left.', undefined]);
});
