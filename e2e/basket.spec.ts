/*
 * Checks that the minimart's basket stays right when the line or the stock fails it. Each test
 * starts from the same two products, sets a fault or a product's state through the sandbox, and
 * then presses buttons as a user would. The faults are set just before the press they are meant
 * for, because they hit the next matching requests. Totals tell how often a change was really
 * counted.
 */
import { expect, type Page, test } from './journey.ts';
import { findGoods, openBasket, press } from './steps.ts';

/** Opens the minimart's basket with one piece each of two products; returns its two items. */
async function openTwoItems(page: Page, url: string, address: string) {
  await openBasket(page, url, address, { 'Kopi Gayo': 1, 'Beras Pandan Wangi': 1 });
  await expect(page.getByText('Subtotal (2 items)')).toBeVisible();
  // The items are locators, looked up anew at each use, so they stay usable after the basket is
  // redrawn.
  const item = (name: string) => page.getByRole('group', { name });
  return { coffee: item('Kopi Gayo'), rice: item('Beras Pandan Wangi') };
}

test('a basket keeps the chosen delivery, and changes by one also where an answer is lost or the line repeats it', async ({
  page,
  sandbox,
  address,
  control,
}) => {
  const { coffee, rice } = await openTwoItems(page, sandbox.url, address());
  await coffee.getByRole('button', { name: /^Shipping/ }).click();
  await page.getByRole('radio', { name: 'Cash on delivery' }).click();

  await control('faults', { match: 'POST /cart/addToCart', times: 1, do: 'lose' });
  await rice.getByRole('button', { name: '+' }).click();
  // A piece of rice costs 75.000, so the basket goes from 123.000 to 198.000. Had the add with the
  // lost answer been counted twice, it would come to 273.000, which is right only after the next
  // press.
  await expect(page.getByText('Rp. 198.000')).toBeVisible();
  await rice.getByRole('button', { name: '+' }).click();
  await expect(page.getByText('Rp. 273.000')).toBeVisible();
  await expect(coffee.getByRole('button', { name: 'Shipping: Cash on delivery' })).toBeVisible();
  // The removal reaches the server twice but may take only one piece: 273.000 becomes 198.000, not
  // 123.000.
  await control('faults', { match: 'POST /cart/removeFromCart', times: 1, do: 'twice' });
  await rice.getByRole('button', { name: '-' }).click();
  await expect(page.getByText('Item removed from basket')).toBeVisible();
  await expect(page.getByText('Rp. 198.000')).toBeVisible();
});

test('a basket shows what arrives late, by itself', async ({ page, sandbox, address, control }) => {
  const { rice } = await openTwoItems(page, sandbox.url, address());
  await control('faults', { match: 'POST /cart/addToCart', times: 1, do: { late: 9000 } });
  await rice.getByRole('button', { name: '+' }).click();
  await expect(page.getByText(/^No answer came\. If your change still arrives/)).toBeVisible();
  await rice.getByRole('button', { name: '+' }).click();
  await expect(page.getByText('Rp. 198.000')).toBeVisible();
  // Nothing is pressed between these two totals: the second add shows first, and the late one has
  // to appear without help. The longer limit leaves room for its 9 seconds.
  await expect(page.getByText('Rp. 273.000')).toBeVisible({ timeout: 20_000 });
});

test('goods that are sold out stop the payment, and leave the basket only if they are favourites', async ({
  page,
  sandbox,
  address,
  control,
}) => {
  const { rice } = await openTwoItems(page, sandbox.url, address());
  const { _id } = await findGoods(sandbox.url, 'Beras Pandan Wangi');
  // The product sells out after the basket was opened, so the page still offers the + button and
  // learns of the change on the way.
  await control('products', { _id, isSoldOut: true });
  await rice.getByRole('button', { name: '+' }).click();
  await expect(page.getByText('This product is sold out')).toBeVisible();
  await expect(rice.getByText('out of stock')).toBeVisible();
  await press(page, 'Go to payment');
  await expect(page.getByText('One of your items is out of stock, please remove it to continue')).toBeVisible();
  await press(page, 'OK');

  // Two drops, so that one silent retry can't save the first press. The rice has to stay in the
  // basket until the favourite is stored, or it would be lost from both.
  await control('faults', { match: 'POST /user/productFavorites', times: 2, do: 'drop' });
  await rice.getByRole('button', { name: 'Save for later' }).click();
  await expect(page.getByText(/^Your favourite “Beras Pandan Wangi”: no answer came/)).toBeVisible();
  await expect(rice).toBeVisible();
  await rice.getByRole('button', { name: 'Save for later' }).click();
  await expect(page.getByText('Added to favourites')).toBeVisible();
  await expect(rice).toBeHidden();
  // The list of favourites is opened itself, since the message alone doesn't show that the product
  // was kept.
  await page.evaluate("device.visit('FavouritesScreen', { from: 'minimart' })");
  await expect(page.getByRole('button', { name: /Beras Pandan Wangi/ })).toBeVisible();
});
