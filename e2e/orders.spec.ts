/*
 * Checks that buying survives lost answers: what the user confirmed takes effect once, in the app
 * and in the sandbox's books. Both tests sign in, wait for the tabs, and jump straight to a page
 * with window.device.visit. A fault is set right before the request it should hit, after the steps
 * that must succeed. The first test then counts movements in the ledger, the second the entries in
 * the address list.
 */
import { expect, test } from './journey.ts';
import { findGoods, pick, press, signIn } from './steps.ts';

test('the shop has its money once, though the answers get lost, and the order says so', async ({
  page,
  address,
  control,
  sandbox,
}) => {
  // Finds the account by its name, then counts the sales that touch it. A movement without a
  // received text counts as '' and is passed over.
  const soldBy = async (shop: string) => {
    const ledger = await (await fetch(`${sandbox.url}/sandbox/ledger`)).json();
    const owner = ledger.accounts.find(({ name }: { name?: string }) => name === shop);
    return ledger.movements.filter(
      ({ received = '', lines }: { received?: string; lines: { account: string }[] }) =>
        received.startsWith('Penjualan') && lines.some(({ account }) => account === owner.id),
    ).length;
  };
  await page.goto(address());
  await signIn(page);
  await expect(page.getByRole('tab').first()).toBeVisible();
  await page.evaluate(() => window.device?.visit('MallPurchaseHistory', { from: 'mall' }));
  const order = page.getByRole('button', { name: /Rumah Rimba.*delivered/ }).first();
  await order.click();
  await control('faults', { match: 'POST /remit/payment', do: 'lose' });
  await press(page, 'Confirm Received');
  await expect(page.getByText(/If so, Rumah Rimba gets Rp/)).toBeVisible();
  await press(page, 'Yes');
  await expect(page.getByText('Order updated successfully')).toBeVisible();
  await press(page, 'Okay');
  // The order is opened afresh, so the buttons show its new state: a review is possible, a second
  // confirmation is not.
  await order.click();
  await expect(page.getByRole('button', { name: 'Submit Review' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Confirm Received' })).toHaveCount(0);
  // The account bears the owner's name, not the shop's name on the order. The 1 is a total, so the
  // ledger must hold no earlier sale of this owner.
  expect(await soldBy('Ratna Dewanti')).toBe(1);
});

test('an address is written while somebody buys, and is there once though its answer is lost', async ({
  page,
  address,
  control,
  sandbox,
}) => {
  await page.goto(address());
  await signIn(page);
  await expect(page.getByRole('tab').first()).toBeVisible();
  await page.evaluate(() => window.device?.visit('ShippingAddress', { shipping: true, from: 'mall' }));
  await press(page, 'Add new addess');
  await page.getByLabel('Full name').fill('Bu Naomi');

  const honey = await findGoods(sandbox.url, 'Madu Hutan Sumbawa');
  // Pushes reach a phone only once its chat has started.
  await expect.poll(() => page.evaluate(() => Boolean(localStorage.getItem('phone.pushOwner')))).toBe(true);
  // The order comes in while the form is half filled. The name must still be there after the
  // notice, or the push has reset the form.
  await control('orders', { from: '8110000222', item: honey._id });
  await expect(page.getByText('Pesanan baru')).toBeVisible();
  await expect(page.getByLabel('Full name')).toHaveValue('Bu Naomi');

  await page.getByLabel('Mobile Number').fill('+628111');
  await page.getByLabel('Email address').fill('naomi@kavela.test');
  await pick(page, 'Provinsi', 'Jawa Barat');
  await pick(page, 'Kota', 'Kota Bandung');
  await page.getByLabel('Address', { exact: true }).fill('Jl. Dago 88');
  await page.getByLabel('Postal code').fill('40132');
  // Kecamatan is still missing, so this attempt is refused. The other fields aren't filled again
  // afterwards, so they have to outlast the refusal.
  await press(page, 'Add address');
  await expect(page.getByText('Please fill all the details')).toBeVisible();
  await press(page, 'OK');
  await pick(page, 'Kecamatan', 'Coblong');
  await control('faults', { match: 'POST /user/v2/addAddress', do: 'lose' });
  await press(page, 'Add address');
  await expect(page.getByRole('radio', { name: /Bu Naomi Jl. Dago 88/ })).toHaveCount(1);
});
