/*
 * Plays answers to `followProducts` out of order and checks which price `latestOf` then shows.
 */
import { followProducts, latestOf } from './latest';
import { readProduct } from './product';

const honey = (original_price: number) => ({ _id: 'honey', original_price });
const listed = readProduct(honey(85_000));
const shown = () => latestOf(listed).original_price;

test('a list shows the price that was told last, whichever answer comes last', () => {
  followProducts()({ products: [honey(85_000)] });
  // Takes its number now, before the page's request, so its answer of 85,000 loses to 99,000
  // although it comes later.
  const early = followProducts();
  followProducts()({ product: honey(99_000) });
  expect(shown()).toBe(99_000);
  early({ products: [honey(85_000)] });
  expect(shown()).toBe(99_000);
  followProducts()({ products: [honey(90_000)] });
  expect(shown()).toBe(90_000);
});
