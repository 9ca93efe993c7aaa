/*
 * Checks that a press counts for what stood under the finger when it set out, while lists shrink,
 * move or reload. Most tests measure a button, change the list, and click with `page.mouse` at the
 * old coordinates, because a locator would follow the button to its new place and wait until it
 * can be pressed. A pause then gives a wrong press time to take effect before rows or requests are
 * counted. Later presses on purpose show that the lists work again.
 */
import type { Locator } from '@playwright/test';
import { expect, type Page, test } from './journey.ts';
import { findGoods, openBasket, press, signIn, visit } from './steps.ts';

async function start(page: Page, address: string, phone?: string) {
  await page.goto(address);
  await signIn(page, phone);
  // Signing in has to be over before a test visits a page; the menu button tells that it is.
  await expect(page.getByRole('button', { name: 'Menu', exact: true }).first()).toBeVisible();
}

/** Two taps on the same spot, so far apart that a quick line has answered the first. */
async function tapTwice(page: Page, button: Locator) {
  // Measured once, so the second click hits the same spot even if the button has moved or gone. An
  // element that isn't visible has no box, and the test stops there instead of tapping elsewhere.
  const box = await button.boundingBox();
  if (!box) throw new Error('There is nothing to tap');
  // The centre of the button: with x at 100 and a width of 40, the click lands at 120.
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.click(x, y);
  await page.waitForTimeout(150);
  await page.mouse.click(x, y);
}

test('two quick taps on one spot put one piece into the basket, and remove one favourite', async ({
  page,
  sandbox,
  address,
  log,
}) => {
  await start(page, address());
  const honey = await findGoods(sandbox.url, 'Madu Hutan Sumbawa');
  await visit(page, 'PoductScreen', { item: honey._id, productsFrom: honey.productsFrom });
  const sent = async (path: RegExp) => (await log()).filter(call => call.method === 'POST' && path.test(call.path));
  const add = page.getByRole('button', { name: /^add to/i });
  // Clicks by coordinates don't wait for a button to be enabled, so the test has to do it.
  await expect(add).toBeEnabled();
  await tapTwice(page, add);
  await page.waitForTimeout(1000);
  expect(await sent(/^\/cart\//)).toHaveLength(1);

  await visit(page, 'FavouritesScreen', { from: 'mall' });
  const remove = page.getByRole('button', { name: 'Remove' });
  // There must be a second favourite, which moves to the tapped spot when the first one goes.
  await expect(remove.nth(1)).toBeVisible();
  await tapTwice(page, remove.first());
  await page.waitForTimeout(1000);
  expect(await sent(/favorite/i)).toHaveLength(1);

  // The list moves up while the finger is on its way to another row.
  const next = await remove.nth(1).boundingBox();
  const rows = page.getByRole('button', { name: /^Rp/ });
  // Remembers the first row by its text. `rows.first()` alone would point to the next row as soon
  // as this one has gone.
  const gone = rows.filter({ hasText: (await rows.first().textContent()) ?? '' });
  await remove.first().click();
  await expect(gone).toHaveCount(0);
  // Clicks just inside the place where the second button was, at once after the first row has
  // gone.
  await page.mouse.click((next?.x ?? 0) + 20, (next?.y ?? 0) + 10);
  await page.waitForTimeout(1000);
  // One request comes from the double tap and one from the single removal. A third would mean that
  // the row which slid into the old place was removed.
  expect(await sent(/favorite/i)).toHaveLength(2);
});

test('buttons that open under the finger take no press that was meant for the next address, and removing one asks', async ({
  page,
  address,
}) => {
  await start(page, address());
  await visit(page, 'ShippingAddress', { shipping: true });
  const [first, second] = [page.getByRole('radio').first(), page.getByRole('radio').nth(1)];
  // Below the last address stands no other one, so the next tap counts, however quick.
  await page.getByRole('radio').last().click();
  const choice = await page.getByRole('button', { name: 'Select this address' }).boundingBox();
  await page.mouse.click((choice?.x ?? 0) + 20, (choice?.y ?? 0) + 20);
  // No address is left on the screen, so the quick tap did select one and the page has closed.
  await expect(first).toHaveCount(0);

  await visit(page, 'ShippingAddress', { shipping: true });
  await expect(second).toBeVisible();
  await second.click();
  const next = await second.boundingBox();
  if (!next) throw new Error('There is a second address');
  // Opening the first address pushes the second one down, away from the place in `next`.
  await first.click();
  // The buttons of the first address stand there by now.
  for (let y = next.y; y < next.y + next.height; y += 30) await page.mouse.click(next.x + next.width / 2, y);
  // The sweep goes down in steps of 30: with a top of 400 and a height of 100 it clicks at 400,
  // 430, 460 and 490. No dialog means that removing wasn't pressed, and the list still being there
  // means that selecting wasn't either.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(first).toBeVisible();

  // Taken before the question, so Keep must leave this number and Remove must lower it by one.
  const count = await page.getByRole('radio').count();
  await first.click();
  await press(page, 'Remove address');
  await expect(page.getByRole('alertdialog').getByText(/^Remove the address of .+, .+\?$/)).toBeVisible();
  await press(page, 'Keep');
  await expect(page.getByRole('radio')).toHaveCount(count);
  await press(page, 'Remove address');
  await press(page, 'Remove');
  await expect(page.getByRole('radio')).toHaveCount(count - 1);
});

test('two quick taps remove one fellow traveller', async ({ page, address }) => {
  await start(page, address('fenvik'));
  await visit(page, 'FamilyInfo', { info: { travellers: 'Family', dob: '1990-01-01' } });
  const remove = page.getByRole('button', { name: 'Remove Secondary' });
  for (const count of [1, 2]) {
    await press(page, 'Add Member');
    // Each member has to be there before the next is added, so that two buttons stand ready for
    // the double tap.
    await expect(remove).toHaveCount(count);
  }
  await tapTwice(page, remove.first());
  // The count is also one between two removals, so the check waits until a second one would have
  // happened.
  await page.waitForTimeout(500);
  await expect(remove).toHaveCount(1);
});

test('a list that its user comes back to takes no press until it is up to date, but scrolls', async ({
  page,
  address,
  control,
}) => {
  await start(page, address());
  await visit(page, 'OrderRecieved');
  const row = page.getByRole('button', { name: /Gelas Bambu Pindahan/ }).first();
  await row.click();
  await expect(page.getByText('Purchase summary')).toBeVisible();
  // Set after the first load, so the delay hits the reload on the way back and leaves the old rows
  // on the screen meanwhile.
  await control('faults', { match: 'POST /order/shopOrders', do: { delay: 5000 } });
  // Asks the browser which element lies at the middle of the row. The row itself or something
  // within it gives true; a cover, a row that ignores the pointer, or a middle outside the window
  // gives false.
  const isPressed = () =>
    row.evaluate(button => {
      const { x, y, width, height } = button.getBoundingClientRect();
      return button.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    });
  await page.evaluate(() => window.device?.back());
  await expect(row).toBeVisible();
  // Checked once, without polling, because the row does take presses later, and a poll would wait
  // for a moment that suits it.
  expect(await isPressed()).toBe(false);
  const top = (await row.boundingBox())?.y ?? 0;
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 60);
  // The list must follow the wheel although it takes no press yet.
  await expect.poll(async () => (await row.boundingBox())?.y).toBeLessThan(top);
  await expect.poll(isPressed).toBe(true);
});

test('a tap on the next row of the basket removes no other item while the rows move up', async ({
  page,
  sandbox,
  address,
}) => {
  await openBasket(page, sandbox.url, address(), { 'Kopi Gayo': 1, 'Beras Pandan Wangi': 1, 'Sepeda Lipat': 1 });
  const remove = page.getByRole('button', { name: 'Delete' });
  await expect(remove).toHaveCount(3);
  // Three items are needed: once the first has gone, the third stands where the second button was,
  // and the click below would remove it.
  const next = await remove.nth(1).boundingBox();
  await remove.first().click();
  await expect(remove).toHaveCount(2);
  await page.mouse.click((next?.x ?? 0) + 20, (next?.y ?? 0) + 10);
  await page.waitForTimeout(1000);
  await expect(remove).toHaveCount(2);
  // The guard must be short-lived: a press on purpose, a second later, removes an item again.
  await remove.first().click();
  await expect(remove).toHaveCount(1);
});

test('a tap on the next request for money declines no other one while the cards move up', async ({
  page,
  address,
  control,
}) => {
  // With three cards, the third moves to the old place of the second, so a stray press would find
  // something to decline.
  for (const amount of [10_000, 20_000, 30_000]) {
    await control('money', { from: '8110000222', to: '8110000111', amount, ask: true });
  }
  await start(page, address());
  await page.getByRole('tab', { name: 'Wallet' }).click();
  await page.getByRole('button', { name: 'Budi Santoso' }).click();
  await press(page, 'Next');
  const decline = page.getByRole('button', { name: 'Decline' });
  await expect(decline).toHaveCount(3);
  const next = await decline.nth(1).boundingBox();
  await decline.first().click();
  await expect(decline).toHaveCount(2);
  await page.mouse.click((next?.x ?? 0) + 20, (next?.y ?? 0) + 10);
  await page.waitForTimeout(1000);
  await expect(decline).toHaveCount(2);
  await decline.first().click();
  await expect(decline).toHaveCount(1);
});

/** Watches a row. The returned function waits until it has moved, and tells whether it took a press at that moment. */
async function watchMove(row: Locator) {
  const watch = await row.evaluateHandle(button => {
    const top = () => button.getBoundingClientRect().top;
    const before = top();
    const look = async () => {
      // Looks once per frame, so the move is noticed in the frame where it shows, before a guard
      // that lasts a while could end.
      while (top() === before) await new Promise(requestAnimationFrame);
      const { x, y, width, height } = button.getBoundingClientRect();
      return button.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    };
    // The promise is wrapped in an object because `evaluateHandle` waits for a bare one. It would
    // then return only after the row had moved, and the caller couldn't send the message that
    // moves it.
    return { wasPressed: look() };
  });
  return () => watch.evaluate(({ wasPressed }) => wasPressed);
}

test('chats that a new message moves take no press at that moment, and the others do', async ({
  page,
  address,
  control,
}) => {
  await start(page, address());
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('tab', { name: 'Chats' }).click();
  const chat = (name: string) => page.getByRole('button', { name });
  await expect(chat('Rina Wulandari')).toBeVisible();
  // The watch has to begin before the message is sent, or the position it starts from could
  // already be the new one.
  const wasPressed = await watchMove(chat('Budi Santoso'));
  await control('chat', { from: '628110000333', to: '628110000111', msg: 'Assalamualaikum' });
  expect(await wasPressed()).toBe(false);
  // A trial checks that the chat can take a press without opening it, so the list stays on the
  // screen for the next click.
  await chat('Rina Wulandari').click({ trial: true });
  await chat('Budi Santoso').click();
  await expect(page.getByRole('textbox')).toBeVisible();
});

test('products stand below a basket once its items are there, which take each press from the first', async ({
  page,
  sandbox,
  address,
  control,
  log,
}) => {
  await openBasket(page, sandbox.url, address(), { 'Kopi Gayo': 1 });
  await page.evaluate(() => window.device?.back());
  await control('faults', { match: 'GET /cart/getCart', do: { delay: 4000 } });
  await visit(page, 'MyBasket', { from: 'minimart' });
  const products = page.getByText('RECOMMENDED');
  // Two seconds lie well within the delay of four, so the products are looked for while the items
  // are still missing.
  await page.waitForTimeout(2000);
  await expect(products).toHaveCount(0);
  const added = async () => (await log()).filter(({ method, path }) => method === 'POST' && path.startsWith('/cart/'));
  // Filling the basket may already have sent requests, so the press is counted from here.
  const before = (await added()).length;
  await page.getByRole('button', { name: '+', exact: true }).click();
  await expect(products).toBeVisible();
  // One more request shows that the press counted, although it came as soon as the button was
  // there.
  await expect.poll(async () => (await added()).length).toBe(before + 1);
});

test('the button for new offers leads to them from further down', async ({ page, sandbox, address, control, log }) => {
  await start(page, address());
  await visit(page, 'OrderRecieved');
  await expect(page.getByRole('button', { name: /Order given by/ }).first()).toBeVisible();
  await page.mouse.move(200, 500);
  // Moves away from the top of the list, so that a new offer there would be out of sight.
  await page.mouse.wheel(0, 600);
  const { _id: item } = await findGoods(sandbox.url, 'Madu Hutan Sumbawa');
  // Until then no push reaches this phone.
  await expect.poll(async () => (await log()).some(({ path }) => path.endsWith('/push.token'))).toBe(true);
  // The odd price makes the offer easy to recognise: 7777 is shown as "Rp 7.777".
  await control('orders', { from: '8110000222', item, price: 7777 });
  await press(page, 'Show new ones');
  // An offer above the visible part would pass as visible too, so this asks for the viewport.
  await expect(page.getByText('Rp 7.777')).toBeInViewport();
});
