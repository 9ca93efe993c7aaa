/*
 * Drives the product page against a sandboxed shop, whose goods and faults the tests change
 * through `control`. Both tests look an item up by name, open its page as the same user, and then
 * change the item behind the page's back. What the page shows is therefore out of date when the
 * next button is pressed.
 */
import { expect, type Page, test } from './journey.ts';
import { findGoods, press, signIn, visit } from './steps.ts';

async function openProduct(page: Page, address: string, item: string) {
  await page.goto(address);
  await signIn(page, '8110000222');
  await page.getByRole('button', { name: 'Menu', exact: true }).waitFor();
  await visit(page, 'PoductScreen', { item });
}

test('a new price is told before anything is added, and a lost answer adds nothing twice', async ({
  page,
  address,
  control,
  sandbox,
}) => {
  const shirt = await findGoods(sandbox.url, 'Kemeja Batik Tulis');
  await openProduct(page, address(), shirt._id);
  // The old price has to be on the screen before the sandbox changes it, or the page could load
  // 199.000 at once with no change to tell.
  await page.getByText('Rp 185.000', { exact: true }).waitFor();
  const price = { original_price: 199_000, base_price: 199_000 };
  await control('products', { _id: shirt._id, variantId: shirt.variants[0]?._id, ...price });
  await press(page, 'Add to cart');
  await expect(page.getByText('The price has changed to Rp 199.000')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByText('Rp 199.000', { exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Basket', exact: true })).toBeVisible();

  await control('faults', { match: 'POST /cart/v2/createCart', times: 1, do: 'lose' });
  await press(page, 'Add to cart');
  await expect(page.getByText('Item added to cart')).toBeVisible();
  // The count in the button's name shows that the lost answer led to one item, not two.
  await page.getByRole('button', { name: 'Basket, 1' }).click();
  await expect(page.getByText('Rp. 199.000')).toBeVisible();
});

test('a page that is covered leads nowhere before the user is back, and only a true no means deleted', async ({
  page,
  address,
  control,
  sandbox,
}) => {
  const { _id } = await findGoods(sandbox.url, 'Madu Hutan Sumbawa');
  // A 401 says nothing about the product, so the page has to offer another try.
  await control('faults', { match: 'GET /product/detail', times: 1, do: { status: 401, reply: { success: false } } });
  await openProduct(page, address(), _id);
  await press(page, 'Try again');
  await expect(page.getByRole('button', { name: 'Add to basket' })).toBeVisible();

  await control('faults', { match: 'POST /cart/createCart', times: 1, do: { delay: 1500, reply: { success: false } } });
  await control('products', { _id, isRemoved: true });
  await press(page, 'Add to basket');
  await visit(page, 'ProductSearch', { from: 'minimart' });
  await expect(page.getByText('something went wrong')).toBeVisible();
  await press(page, 'OK');
  // Gives a late answer a second to move the user; the search page must still be there.
  await page.waitForTimeout(1000);
  await expect(page.getByPlaceholder('Search for Products, Brands and More')).toBeVisible();
  await page.evaluate('device.back()');
  await expect(page.getByText('This product is deleted')).toBeVisible();
});
