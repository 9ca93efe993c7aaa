/*
 * Checks the sums and order lines of a purchase, the choice of couriers, and the messages about a
 * changed cart or short stock. The helpers build replies in the service's shape and pass them
 * through `cartItems` and `quotesIn`, so the reading of replies is tested along with the rest. The
 * courier tests share one basket with two sellers.
 */
import { changesIn, itemsOf, lackOf, sumsOf } from '@/components/organism/checkout/purchase';
import { cartItems } from '@/components/organism/market/cart';
import { boughtItems, quotesIn, sellersOf, unreachable } from './couriers';

/**
 * Only `_id` is required: `cartOf` fills in seller A, a price of 10,000 and a quantity of 1. The
 * items all get the same product id, so they can't be told apart by product.
 */
type Wanted = { _id: string; variantId?: string; shop?: string; price?: number; quantity?: number; product?: object };

/** A cart, as the service sends it. */
const cartOf = (...items: Wanted[]) => ({
  minimartItems: items.map(({ shop = 'A', price = 10_000, quantity = 1, product, ...item }) => ({
    ...{ ...item, productId: 'same', price, quantity, shop: { name: shop } },
    product: { _id: 'same', title: item._id, ...product },
  })),
});
const itemsIn = (...items: Wanted[]) => cartItems(cartOf(...items), 'minimart');

const offers = (...prices: [Service: string, TotalPrice: number | string][]) => ({
  code: '200',
  data: prices.map(([Service, TotalPrice]) => ({ Service, TotalPrice })),
});
/**
 * `quotesIn` gives `undefined` rather than an empty list when there are no quotes, hence the
 * fallback.
 */
const quotesFor = (prices: Record<string, object>) =>
  quotesIn({ success: true, items: Object.entries(prices).map(([itemId, price]) => ({ itemId, price })) }) ?? [];

const basket = itemsIn({ _id: 'rice' }, { _id: 'tea' }, { _id: 'coffee', quantity: 2 }, { _id: 'mat', shop: 'B' });
/**
 * The rice is held back to be paid in cash. Tea, coffee and mat go by courier.
 */
const [rice, ...sent] = basket;
const quotes = quotesFor({
  tea: offers(['REG', '11000'], ['ONS', '20000']),
  coffee: offers(['REG', 12_000]),
  mat: offers(['REG', 18_000], ['ONS', 30_000]),
});

test('every seller’s courier is paid once, by the first item that goes with them, and cash stays out of it', () => {
  // Seller A's services come from the tea, its first quote, and ONS is found among them. No
  // service of B is called “gone”, so B falls back to its first one, REG.
  const sellers = sellersOf(sent, quotes, { A: 'ONS', B: 'gone' });
  const purchase = {
    half: 'minimart' as const,
    isSingle: false,
    items: boughtItems(basket, sellers, item => item !== rice),
  };
  // Goods are 10,000 each for rice, tea and mat plus 2 × 10,000 for coffee, which makes 50,000.
  // The courier gets 20,000 for A and 18,000 for B, once each. The rice's 10,000 is due in cash,
  // so 50,000 + 38,000 − 10,000 = 78,000 is paid now.
  expect(sumsOf(purchase)).toEqual({ goods: 50_000, courier: 38_000, inCash: 10_000, now: 78_000 });
  // All items are of one product, and each is ordered separately.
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

// In the first row the code alone rules the coffee out, although a service is listed. The other
// two rows lack the list of services or the code.
test.each<[string, object]>([
  ['a place where it doesn’t go', { code: '404', data: [{ Service: 'REG', TotalPrice: 1 }] }],
  ['an offer without services', { code: '200' }],
  ['half a quote', {}],
])('%s leaves the whole basket without a courier, and names the item', (_what, price) => {
  const some = quotesFor({ tea: offers(['REG', 11_000]), coffee: price, mat: offers(['REG', 18_000]) });
  // Tea and mat could be delivered, yet one item without a courier empties the whole list of
  // sellers.
  expect(sellersOf(sent, some, {})).toEqual([]);
  expect(unreachable(sent, some).map(({ _id }) => _id)).toEqual(['coffee']);
});

test.each<[string, Wanted | undefined, RegExp | undefined]>([
  ['nothing', { _id: 'tea' }, undefined],
  ['another item', { _id: 'other' }, /“tea” is no longer/],
  ['the price', { _id: 'tea', price: 12_000 }, /now costs Rp 12.000 instead of Rp 10.000/],
  ['the number', { _id: 'tea', quantity: 3 }, /now has 3 of “tea”/],
  ['the stock', { _id: 'tea', product: { isSoldOut: true } }, /sold out/],
  ['its variant', { _id: 'tea', product: { variants: [{ _id: 'new' }] } }, /sold out/],
])('what has changed since it was confirmed is told by name: %s', (_what, now, said) => {
  const bought = {
    half: 'minimart' as const,
    isSingle: true,
    items: boughtItems(itemsIn({ _id: 'tea' }), [], () => false),
  };
  // The present cart is passed in here. `tellChanges` leaves this argument out and calls
  // `changesIn` with the purchase alone.
  const changes = changesIn(bought, cartOf(...(now ? [now] : [])));
  expect(changes).toEqual(said ? [expect.stringMatching(said)] : []);
});

test('of two items of one product, the one that there is too little of is named', () => {
  const variants = [
    { _id: 'big', size: 'XL', color: 'hijau tua', quantity: 1 },
    { _id: 'small', size: 'S', quantity: 9 },
  ];
  const items = itemsIn(
    ...variants.map(({ _id: variantId }) => ({ _id: 'shirt', variantId, quantity: 2, product: { variants } })),
  );
  // Both items are called “shirt” and ask for 2, so only the variant tells them apart: XL has 1
  // left, S has 9.
  expect(items.map(lackOf)).toEqual(['Only 1 of “shirt (XL, Hijau Tua)” left.', undefined]);
});
