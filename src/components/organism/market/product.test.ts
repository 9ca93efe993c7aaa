/*
 * Feeds raw records to `productOf` and `productsOf` and checks what comes out, with `priceOf`
 * choosing between a product's own prices and its first variant's.
 */
import { priceOf } from './price';
import { productOf, productsOf } from './product';

const variants = [
  { _id: 'small', original_price: 15000, base_price: 20000, discount_price: 25, minimum_purchase: 0 },
  { _id: 'large', original_price: 9000, base_price: 9000 },
];

test.each([
  ['its own prices', { original_price: 100, base_price: 100 }, { now: 100, before: 100, isReduced: false }],
  ['an empty list of variants', { original_price: 5, base_price: 9, variants: [] }, { now: 5, isReduced: true }],
  [
    'its first variant',
    { original_price: 1, discount_price: 3, variants },
    { now: 15000, before: 20000, discount: 25 },
  ],
  ['a price as a text', { original_price: '18500' }, { now: 18500, isReduced: false }],
  ['no price that can be read', { original_price: 'free', base_price: 900 }, { now: undefined, isReduced: false }],
])('a product with %s', (_, fields, price) => {
  const product = productOf({ _id: 'p', ...fields });
  // `toMatchObject` compares only the fields that a row names, so a row can leave out `before` or
  // `discount`.
  expect(product && priceOf(product)).toMatchObject(price);
});

test('half a record costs only itself, and nothing of it is missing', () => {
  // Only the last record is an object with an id. Its images 1, null, 1 become a single '1', and
  // its variant is dropped for want of an id.
  const [only, ...others] = productsOf([
    null,
    'x',
    { title: 'No id' },
    { _id: 'p', images: [1, null, 1], variants: [7, { size: 'M' }] },
  ]);
  expect(others).toEqual([]);
  expect(only).toMatchObject({ title: '', images: ['1'], variants: [], shop: { name: '' }, pickUpAddress: [] });
});
