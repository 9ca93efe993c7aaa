/*
 * Fills in the registration forms for shops in a browser and disturbs them on the way: with a
 * reload, a lost or late answer, and a line that is cut. The tests sign in, reach a form, fill it
 * by its labels and then check that what was typed is still there and what the owner is told.
 * Faults are set through control shortly before the press that sends the matching request, so that
 * they meet that request and no earlier one. The results are read from the page, and in the first
 * test also from the sandbox's log.
 */
import { expect, type Page, test } from './journey.ts';
import { openFromDrawer, pick, press, signIn } from './steps.ts';

/**
 * Labels must match exactly: 'Bank account number' is also a part of 'Re-enter bank account
 * number', and Playwright refuses to fill when two fields match.
 */
async function fill(page: Page, entries: Record<string, string>) {
  for (const [label, value] of Object.entries(entries)) await page.getByLabel(label, { exact: true }).fill(value);
}

/**
 * Works for fields where nothing is chosen yet, because pick looks for a button like 'Bank code:
 * Bank code'. The choices are made in the order in which they are written.
 */
async function choose(page: Page, choices: Record<string, string>) {
  for (const [field, option] of Object.entries(choices)) await pick(page, field, option);
}

test('a killed app keeps a half-filled registration, and a lost answer opens one shop', async ({
  page,
  address,
  control,
  log,
}) => {
  const openForm = async () => {
    await openFromDrawer(page, 'Activate Merchant Account');
    await press(page, 'Merchant');
  };
  await page.goto(address());
  await signIn(page, '8110000222');
  await openForm();
  await fill(page, {
    'First Name': 'Budi',
    'Last Name': 'Santoso',
    City: 'Bandung',
    'Email address': 'budi@kavela.test',
    Password: 'rahasia1',
    'Business name': 'Kedai Budi',
    'Business address': 'Jl. Dago 1',
    'Business contact & number': '08110000222',
    'Bank account name': 'Budi Santoso',
    'Identity name': 'Budi Santoso',
    'Identity number': '3273010101900001',
  });
  await choose(page, { 'Business category': 'Sembako', 'Bank code': 'BCA', 'Identity type': 'KTP elektronik' });
  // The form is stored after a moment without typing.
  await page.waitForTimeout(1500);

  // A reload drops everything in the page's memory, so what the form shows next must come from
  // storage. The login survives too: the form is opened again without signing in.
  await page.reload();
  await openForm();
  await expect(page.getByLabel('Business name')).toHaveValue('Kedai Budi');
  // The password doesn't come back with the other entries, so it is typed again below.
  await expect(page.getByLabel('Password', { exact: true })).toHaveValue('');
  const account = { 'Bank account number': '99887766', 'Re-enter bank account number': '99887766' };
  await fill(page, { Password: 'rahasia1', ...account });
  await page.getByRole('checkbox').click();
  // The one lost answer has to meet the press on Register, which must still end in the message of
  // success.
  await control('faults', { match: 'POST /shop/register', times: 1, do: 'lose' });
  await press(page, 'Register');
  await expect(page.getByText('You can start selling now.')).toBeVisible();
  // A second attempt to register would make this 2.
  expect((await log()).filter(({ path }) => path === '/shop/register')).toHaveLength(1);
  await press(page, 'Back');
  await openFromDrawer(page, 'Seller Status');
  await expect(page.getByText(': Kedai Budi')).toBeVisible();
});

test('after a corrected registration, the owner reads which data count', async ({ page, address, control }) => {
  await page.goto(address());
  await signIn(page, '8110000222');
  await openFromDrawer(page, 'Activate Merchant Account');
  await press(page, 'Post Without Signing Up');
  await fill(page, { 'Last Name': 'Santosa' });
  await page.getByRole('checkbox').click();
  // The delay leaves time to correct 'Santosa' to 'Santoso' while the first request is still open.
  await control('faults', { match: 'POST /shop/register/basic', times: 1, do: { late: 7000 } });
  await press(page, 'Post');
  await expect(page.getByText('it isn’t known yet whether it has arrived')).toBeVisible();
  await fill(page, { 'Last Name': 'Santoso' });
  // Has a longer limit of its own, because the late answer must come first.
  await expect(page.getByText('Your last change doesn’t count')).toBeVisible({ timeout: 15_000 });
  await press(page, 'OK');
  await expect(page.getByLabel('Last Name')).toHaveValue('Santoso');
});

test('the form for a shop in the mall waits while its terms can’t be read', async ({ page, context, address }) => {
  await page.goto(address());
  await signIn(page);
  // Unlike a locator, evaluate doesn't wait for the app, so the home has to be there first.
  await page.getByRole('button', { name: 'Menu', exact: true }).first().waitFor();
  await page.evaluate('device.visit("SellerOptions", { hide: true, fromHamburger: "sidebar" })');
  await press(page, 'Update to Mall');
  await fill(page, {
    'First Name': 'Siti',
    'Last Name': 'Aminah',
    'Business Name': 'Toko Siti',
    'Business Address': 'Jl. Braga 5',
    'Postal Code': '40111',
    'Identity name': 'Siti Aminah',
    'Person in-charge phone no.': '08110000111',
    'Person in-charge email id': 'toko@kavela.test',
    'Identity number': '3273010101900002',
    'Bank account name': 'Siti Aminah',
    'Bank account number': '11223344',
    'Re-enter bank account number': '11223344',
  });
  // The areas go from large to small over both calls: Jawa Barat, then Kota Bandung, then Coblong.
  await choose(page, { 'Business Type': 'Personal', 'Business Category': 'Busana', Provinsi: 'Jawa Barat' });
  await choose(page, { Kota: 'Kota Bandung', Kecamatan: 'Coblong', 'Select Bank': 'BCA' });

  await press(page, 'Upload EKTP Photo');
  // The wait starts before the press, or the event could be missed. Awaiting it here would block
  // the press that causes it.
  const dialog = page.waitForEvent('filechooser');
  await press(page, 'Gallery');
  await (await dialog).setFiles('sandbox/pictures/photos/market.webp');
  await press(page, 'Select');

  // The terms can't load without a line, and Back must lead to the form as it was. The line
  // returns before Register needs it.
  await context.setOffline(true);
  await page.getByRole('link', { name: 'T & C' }).click();
  await press(page, 'Back');
  await context.setOffline(false);
  await expect(page.getByLabel('Bank account number', { exact: true })).toHaveValue('11223344');
  await page.getByRole('checkbox').last().click();
  await press(page, 'Register');
  await expect(page.getByText('Successfully updated to Mall!!')).toBeVisible();
});
