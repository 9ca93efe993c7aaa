/*
 * Checks that the marketplace keeps its layout and its shelves right while the services are slow,
 * down or changed behind its back. Each test loads the market in its normal state first and then
 * alters the sandbox through `control`.
 */
import { expect, test } from './journey.ts';
import { findGoods, press, signIn } from './steps.ts';

const deals = 'SUPER DEAL';

test('the market stands still while its categories come, and says once that it is down', async ({
  page,
  address,
  control,
}) => {
  const late = { match: 'GET /open/mallPageDetails', times: 1, do: { delay: 3000 } };
  const market = page.getByRole('tab', { name: 'Marketplace' });
  await page.goto(address());
  await signIn(page);
  await market.click();
  const heading = page.getByText(deals);
  // Measures the distance of the heading from the top of the window, not its size. It moves as
  // soon as anything above it grows or shrinks.
  const height = async () => (await heading.boundingBox())?.y;
  const first = await height();

  await control('faults', late);
  await page.reload();
  await market.click();
  expect(await height()).toBe(first);

  // Has no `times`, so it lasts until the reset below.
  await control('faults', { match: 'market', do: 'down' });
  await page.reload();
  await market.click();
  await expect(page.getByRole('button', { name: 'Try again' })).toHaveCount(1);
  await expect(page.getByRole('button', { name: 'Makanan' })).toBeVisible();
  await control('reset');
  await press(page, 'Try again');
  await expect(heading).toBeVisible();
});

test('a product that was withdrawn leaves its shelf', async ({ page, sandbox, address, control }) => {
  await page.goto(address('marvost'));
  await signIn(page, '8110000222');
  await page.getByRole('tab', { name: 'Marketplace' }).click();
  const product = page.getByRole('button', { name: / Rp / }).first();
  // Takes the first line that begins with a capital: "20%", "Keripik", "Rp 5.000" gives "Keripik".
  // The name has to stand before the price, as "Rp" would match too.
  const name = (await product.innerText()).split('\n').find(line => /^[A-Z]/.test(line)) ?? '';
  const { _id } = await findGoods(sandbox.url, name);
  // The shelf is already loaded, so the app learns of the removal only when the product is
  // pressed.
  await control('products', { _id, isRemoved: true });
  await page.getByRole('button', { name }).first().click();
  await expect(page.getByText('This product is deleted')).toBeVisible();
  await expect(page.getByText(deals)).toBeVisible();
  await expect(page.getByRole('button', { name })).toHaveCount(0);
});
