/*
 * Plays both sides of a sale: a seller who posts, changes and withdraws listings and accepts
 * offers, and a buyer who makes them. Requests are lost, doubled or delayed through `control`, and
 * the tests then check that a sale, a listing or an offer still exists once. What the user is told
 * is read from the page, while the request log and the sandbox's orders show what reached the
 * server. Some steps depend on the order of events, such as a late offer that has to arrive after
 * a newer one.
 */
import { expect, type Page, test } from './journey.ts';
import { findGoods, press, signIn, visit } from './steps.ts';

/**
 * Looks inside the alert dialog alone, so the same words elsewhere on the page don't count.
 */
const says = (page: Page, text: string) => expect(page.getByRole('alertdialog').getByText(text)).toBeVisible();

async function start(page: Page, address: string, phone?: string) {
  await page.goto(address);
  await signIn(page, phone);
  await expect(page.getByRole('button', { name: 'Menu', exact: true }).first()).toBeVisible();
}

// Chromium supplies a generated camera picture and grants access to it without asking, so photos
// can be taken without a real camera.
test.use({
  launchOptions: {
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
});

test('a listing outlives the app, and is there once although its answer got lost', async ({
  page,
  address,
  control,
  log,
}) => {
  await start(page, address());
  await visit(page, 'ListingDetails');
  for (const photos of [1, 2]) {
    await press(page, 'Add a photo');
    await press(page, 'Take the photo');
    await press(page, 'Next');
    await expect(page.getByRole('button', { name: `Remove Photo ${photos}` })).toBeVisible();
  }
  await page.getByLabel('Title').fill('Lampu tidur kayu');
  // The text is stored once the user stops typing.
  await page.waitForTimeout(1500);
  // A reload drops what the page holds in memory. The title and both photos can come back only
  // from what was stored.
  await page.reload();
  await expect(page.getByRole('button', { name: 'Menu', exact: true }).first()).toBeVisible();
  await visit(page, 'ListingDetails');
  await says(page, 'Lampu tidur kayu');
  // A question that the user was led away from isn't answered with no.
  await page.evaluate(() => window.device?.push({ type: 'order' }, true));
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await visit(page, 'ListingDetails');
  await says(page, 'Lampu tidur kayu');
  await press(page, 'Yes');
  await expect(page.getByRole('button', { name: 'Remove Photo 2' })).toBeVisible();

  await press(page, 'Post');
  await says(page, 'Please enter price');
  await press(page, 'OK');
  await press(page, 'Category: Category');
  await page.getByRole('radio', { name: 'Rumah' }).click();
  await page.getByRole('radio', { name: 'Lampu & Hiasan' }).click();
  await press(page, 'Expiry Date: Select date');
  await press(page, 'Confirm');
  await press(page, 'Item Condition: Conditions');
  await page.getByRole('radio', { name: /^Baru/ }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  // The keys are the labels of the fields and are matched exactly, so they have to be spelled as
  // the app shows them. Numbers are written the Indonesian way: 85.000 is eighty-five thousand and
  // 0,5 is a half.
  const typed = { Description: 'Kayu jati', 'Minimum Purchase': '1', Price: '85.000', Quantiy: '5' };
  const sizes = { Width: '20', Length: '20', Height: '30', Weight: '0,5' };
  for (const [label, text] of Object.entries({ ...typed, ...sizes }))
    await page.getByLabel(label, { exact: true }).fill(text);
  await page.getByRole('checkbox', { name: 'NCS' }).click();
  await page.getByRole('button', { name: /Pickup Address/ }).click();
  await page.getByRole('radio').first().click();
  await press(page, 'Select this address');

  await control('faults', { match: 'POST /shop/product/v2/create', times: 1, do: 'lose' });
  await press(page, 'Post');
  await says(page, 'Added successfully');
  await press(page, 'OK');
  expect((await log()).filter(({ path }) => path === '/shop/product/v2/create')).toHaveLength(1);
  await visit(page, 'MyListing', { screen: 'Selling', params: {} });
  // The pattern leaves the price open and the locator is looked up anew at each use, so it still
  // finds the listing after the price has gone from 85000 to 80000.
  const listing = page.getByRole('button', { name: /^Rp \d+ Lampu tidur kayu/ });
  await expect(listing).toHaveCount(1);

  await listing.click();
  await page.getByLabel('Price', { exact: true }).fill('80.000');
  const reads = async () => (await log()).filter(({ path }) => path === '/shop/product/myListing').length;
  // Counted before the update, so that the check at the end can show that the list was read
  // exactly once more.
  const before = await reads();
  await press(page, 'Update Post');
  await press(page, 'OK');
  await expect(listing).toHaveAccessibleName(/80000/);
  expect(await reads()).toBe(before + 1);
});

test('a listing leaves the page once it is withdrawn, however late its user’s wish arrives', async ({
  page,
  address,
  control,
}) => {
  await start(page, address());
  await visit(page, 'MyListing', { screen: 'Selling', params: {} });
  const bicycle = page.getByRole('button', { name: /Sepeda Lipat/ });
  // Climbs from the bicycle's button to the nearest enclosing div that also holds the text CANCEL
  // SALE. On the ancestor axis, [1] is the closest match, so the button of another listing isn't
  // pressed.
  const card = bicycle.locator('xpath=ancestor::div[.//*[text()="CANCEL SALE"]][1]');
  // Two update requests are held back for nine seconds, so a first repeat fares no better than the
  // original.
  await control('faults', { match: 'POST /shop/product/v2/update', times: 2, do: { late: 9000 } });
  await card.getByRole('button', { name: 'CANCEL SALE' }).click();
  await press(page, 'YES');
  await expect(page.getByText(/“Sepeda Lipat”: no answer came/)).toBeVisible();
  await expect(bicycle).toHaveCount(0);
});

test('one bicycle goes to one buyer, whichever phone the seller decides on', async ({
  browser,
  sandbox,
  address,
  control,
  log,
}) => {
  // Separate contexts make these two phones of the same seller, each with its own session and
  // storage.
  const phones = await Promise.all([1, 2].map(async () => (await browser.newContext()).newPage()));
  for (const page of phones) await start(page, address());
  const [first, second] = phones;
  // Narrows both pages from possibly undefined for the type checker.
  if (!first || !second) throw new Error('There are two phones');
  const { _id: item } = await findGoods(sandbox.url, 'Sepeda Lipat');
  for (const page of phones) await visit(page, 'OrderRecieved');
  const accept = (page: Page, price: string) =>
    page
      .getByRole('button', { name: `Rp ${price} Sepeda Lipat` })
      .locator('xpath=ancestor::div[.//*[text()="Accept"]][1]')
      .getByRole('button', { name: 'Accept' });
  for (const page of phones) await expect(page.getByText(/^Order given by/).first()).toBeVisible();
  // Both pages follow new orders, once pushes reach them.
  const inReach = async () => {
    // Counts different tokens rather than requests, so a phone that registers twice still counts
    // once. Before the number reaches 2, a push for a new order could miss one of the phones.
    const told = (await log()).filter(({ path }) => path.endsWith('/push.token'));
    return new Set(told.map(({ body }) => JSON.stringify(body))).size;
  };
  await expect.poll(inReach).toBe(2);
  await control('orders', { from: '8110000222', item, price: 1_150_000 });
  for (const page of phones) await press(page, 'Show new ones');
  // Remembers where the button stands. After the second offer has come in, the same box proves
  // that the list didn't shift under the seller's finger.
  const low = await accept(first, '1.150.000').boundingBox();
  await control('orders', { from: '8125550101', item, price: 1_200_000 });
  // An offer that comes while the seller looks moves no other one, and none is taken unasked.
  await expect(first.getByRole('button', { name: 'Show new ones' })).toBeVisible();
  expect(await accept(first, '1.150.000').boundingBox()).toEqual(low);
  await accept(first, '1.150.000').click();
  await says(first, 'Sell “Sepeda Lipat” to Budi Santoso for Rp 1.150.000?');
  // Saying no has to leave the offers open, as the higher one is accepted next.
  await press(first, 'No');
  await press(first, 'Show new ones');
  await accept(first, '1.200.000').click();
  await press(first, 'Yes');
  await says(first, 'Offer accepted');
  // The second phone still shows the lower offer, though the bicycle was sold on the first. Its
  // yes has to be refused.
  await accept(second, '1.150.000').click();
  await press(second, 'Yes');
  await says(second, 'Something went wrong');
  await press(first, 'Okay');
  await visit(first, 'MyListing', { screen: 'Selling', params: {} });
  await first.getByRole('tab', { name: 'Sold' }).click();
  const sold = first
    .getByText('Sepeda Lipat', { exact: true })
    .locator('xpath=ancestor::div[.//*[text()="Relist"]][1]');
  await expect(sold.last()).toBeVisible();
});

test('the seller is shown the last offer, however late the one before arrives', async ({
  page,
  sandbox,
  address,
  control,
}) => {
  const item = await findGoods(sandbox.url, 'Tas Anyaman Pandan');
  await start(page, address(), '8110000222');
  await visit(page, 'MakeOffer', { item });
  const offer = async (price: string) => {
    await page.getByRole('textbox', { name: 'Make Offer' }).fill(price);
    await press(page, 'Make Offer');
    // Turns the typed digits into the form that the dialog shows: 90000 ends in three zeros and
    // becomes 90.000.
    await says(page, `“Tas Anyaman Pandan”: Rp ${price.replace(/000$/, '.000')}`);
    await press(page, 'Yes');
  };
  // Holds back the offer of 90.000 for eight seconds, including one repeat, so it can arrive after
  // the offer of 70.000.
  await control('faults', { match: 'POST /order/makeOffer', times: 2, do: { late: 8000 } });
  await offer('90000');
  await expect(page.getByText(/^Your offer of Rp 90.000 for “Tas Anyaman Pandan”: no answer came/)).toBeVisible();
  await control('faults', { match: 'POST /cart/addToCart', times: 1, do: 'twice' });
  await offer('70000');
  await says(page, 'Your offer was sent to the seller');
  // Leaves time for the delayed requests to arrive, as the result would prove nothing before that.
  await page.waitForTimeout(5000);
  const orders: { status: string; items: { price: number; quantity: number; productId: string }[] }[] = await (
    await fetch(`${sandbox.url}/sandbox/orders`)
  ).json();
  const offers = orders.flatMap(({ status, items }) => (status === 'offer' ? items : []));
  // An array has to match in length too: a surviving offer of 90.000 would fail here, as would a
  // quantity of 2 from the doubled cart request.
  expect(offers.filter(({ productId }) => productId === item._id)).toMatchObject([{ price: 70_000, quantity: 1 }]);
});
