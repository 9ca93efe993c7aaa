/*
 * Buys goods from the basket to the payment and checks that an order is placed once, or not at
 * all, when answers are lost, come late, or when goods and addresses change on the way. The steps
 * fill the basket and lead to the payment screen, then a fault, a route or a second client
 * interferes. The screen shows what the buyer is told, while `ordersPlaced` asks the sandbox what
 * really happened. Both are needed, as the app may not know the outcome itself.
 */
import { clientOf } from '../sandbox/testClient.ts';
import { expect, type Page, test } from './journey.ts';
import {
  chooseAddress,
  chooseWayToPay,
  deliver,
  findGoods,
  goToPay,
  openBasket,
  pick,
  press,
  typePin,
  webPage,
} from './steps.ts';

const SITI = '8110000111';

/**
 * Expects exactly one visible match, so copies on hidden screens don't count. A plain text matches
 * as a part too: "472.000" is found in "Rp 472.000". It returns the promise of the check, which
 * has to be awaited.
 */
const shown = (page: Page, text: string | RegExp) =>
  expect(page.getByText(text).filter({ visible: true })).toBeVisible();

test('goods of two shops, two couriers, paid from the wallet', async ({ page, sandbox, address, control }) => {
  await openBasket(page, sandbox.url, address(), { 'Madu Hutan': 2, 'Kurma Ajwa': 1, 'Sajadah Beludru': 1 });
  await press(page, 'Go to payment');
  await chooseAddress(page);
  await shown(page, '472.000');
  // The first reading of the balance fails, so the buyer must be able to try again before choosing
  // how to pay.
  await control('faults', { match: 'POST /wallet/checkBalance', times: 1, do: 'drop' });
  await press(page, 'Go to payment');
  await shown(page, 'Your balance couldn’t be read.');
  await press(page, 'Try again');
  await shown(page, 'Balance: Rp 875.000');
  await page.getByRole('radio', { name: 'OVRA' }).click();
  await shown(page, 'Rp 473.500');
  await press(page, 'Continue');
  await shown(page, 'Proceed to pay Rp 473500 using ovra wallet?');
  await press(page, 'YES');
  await typePin(page, '1234');
  await shown(page, 'Payment successful');
  await press(page, 'OK');
  await page.getByRole('tab', { name: 'Wallet' }).click();
  // The balance of 875.000 less the payment of 473.500 leaves 401.500. Charging twice would give
  // another number.
  await shown(page, /401\.500/);
});

/**
 * Keeps orders of the last five minutes (300,000 ms), so that older ones in the sandbox don't
 * count as placed by the test.
 */
const ordersPlaced = async (url: string) =>
  (await (await fetch(`${url}/sandbox/orders`)).json()).filter(
    ({ createdAt }: { createdAt: string }) => Date.now() - Date.parse(createdAt) < 300_000,
  );

test('an order whose answer is lost is marked, told at the next start, and charged once', async ({
  page,
  context,
  sandbox,
  address,
}) => {
  await openBasket(page, sandbox.url, address(), { 'Kopi Gayo': 1, 'Beras Pandan Wangi': 2 });
  const coffee = page.getByRole('group', { name: 'Kopi Gayo' });
  const rice = page.getByRole('group', { name: 'Beras Pandan Wangi' });
  await rice.getByRole('button', { name: /^Shipping/ }).click();
  // The rice is now paid at the door. The amount for the wallet therefore leaves it out, and its
  // 150.000 is named separately.
  await page.getByRole('radio', { name: 'Cash on delivery' }).click();
  await goToPay(page, 'OVRA');
  await shown(page, 'Rp 60.500');
  await shown(page, /^Rp 150\.000 is due in cash/);
  // The order of these steps matters: the server gets the request, then the network goes, and only
  // then does the request fail in the page. If it failed first, the app could ask at once what
  // became of the order.
  await page.route('**/h2h/placeOrder', async route => {
    await deliver(route);
    await context.setOffline(true);
    await route.abort();
  });
  await press(page, 'Continue');
  await press(page, 'YES');
  await typePin(page, '1234');
  await expect(page.getByText("It isn't known yet whether your order was placed.").first()).toBeVisible({
    timeout: 20_000,
  });
  await press(page, 'OK');
  await expect(coffee.getByText("It isn't known yet")).toBeVisible();
  // While the outcome is open, the amount must stay as it was ordered.
  await expect(coffee.getByRole('button', { name: '+' })).toBeDisabled();

  // The network must be back before the page loads. The fresh start then has to find out about the
  // order by itself.
  await context.setOffline(false);
  await page.goto(address());
  await shown(page, 'Your order of Rp 60.500 has been placed.');
  // One order is paid by wallet, the other in cash at the door.
  expect(await ordersPlaced(sandbox.url)).toHaveLength(2);
});

test('an order that arrives late is told by the basket that waits for it', async ({
  page,
  sandbox,
  address,
  control,
}) => {
  await openBasket(page, sandbox.url, address(), { 'Madu Hutan': 1 });
  await goToPay(page, 'OVRA');
  // The order reaches the server after the app has stopped waiting, so the buyer is first told
  // that nothing is known.
  await control('faults', { match: 'POST /v2/order/h2h/placeOrder', times: 1, do: { late: 12_000 } });
  await press(page, 'Continue');
  await press(page, 'YES');
  await typePin(page, '1234');
  const unclear = page.getByRole('alertdialog', { name: /^It isn't known yet whether your order was placed/ });
  await unclear.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('group', { name: 'Madu Hutan' }).getByText("It isn't known yet")).toBeVisible();
  // The limit leaves room for the 12 seconds of delay and for the basket to ask again, without a
  // restart or any tap.
  await expect(page.getByText(/^Your order of .* has been placed\.$/)).toBeVisible({ timeout: 30_000 });
  await press(page, 'OK');
  await shown(page, 'Cart is empty.');
});

test('the next start tells how a payment on a card’s page ended', async ({ page, sandbox, address }) => {
  await openBasket(page, sandbox.url, address(), { 'Madu Hutan': 1 });
  await goToPay(page, 'Credit Card');
  // The locator is made before the card's page exists, which is fine because it is looked up at
  // each use. It serves again for the second visit below.
  const card = webPage(page).getByRole('button', { name: 'Pay now' });
  await press(page, 'Continue');
  await card.waitFor();
  await press(page, 'Back');
  await shown(page, /^No payment has arrived/);
  // Going back without paying must leave no order behind.
  expect(await ordersPlaced(sandbox.url)).toHaveLength(0);

  await page.evaluate("device.visit('MyBasket', { from: 'mall' })");
  await press(page, 'Go to payment');
  await chooseWayToPay(page, 'Credit Card');
  await press(page, 'Continue');
  await page.route('**/order/placeOrder?*', async route => {
    // Loading the page goes through as usual. Other requests, such as the payment, are passed on
    // to the server, but the page gets no answer from here.
    if (route.request().method() === 'GET') return route.continue();
    await deliver(route);
  });
  await card.click();
  // The restart must wait until the server has the order, or there would be nothing to tell about.
  await expect.poll(async () => (await ordersPlaced(sandbox.url)).length).toBe(1);
  await page.goto(address());
  await shown(page, 'Transaction successful.');
  await press(page, 'OK');
  await page.evaluate("device.visit('MyBasket', { from: 'mall' })");
  await shown(page, 'Cart is empty.');
});

test('no goods go to an address that their buyer has changed, though it may still arrive', async ({
  page,
  sandbox,
  address,
  control,
}) => {
  // A second client, working without the app, gives the buyer another address to choose from.
  const { ask, signIn } = clientOf(() => sandbox);
  const { market } = await signIn('8110000222');
  const home = { fullName: 'Budi', phone: '0811', email: 'budi@kavela.test', address1: 'Jl. Dago 1', postal: '40132' };
  // The codes are nested: "32" begins "32.73", which begins "32.73.02", so the three name one area
  // inside another.
  const city = { provId: '32', provinsi: 'Jawa Barat', kotaId: '32.73', kota: 'Kota Bandung' };
  const area = { ...city, kecamatan: 'Coblong', receiver_area_code: '32.73.02' };
  await ask('POST', '/service/market/user/v2/addAddress', { ...home, ...area }, market);

  await openBasket(page, sandbox.url, address(), { 'Madu Hutan': 1 });
  await press(page, 'Go to payment');
  await chooseAddress(page);
  await shown(page, "Courier's Services for Rumah Rimba");
  // The first choice of an address is held up for 10 seconds. It could thus arrive after the
  // second choice and replace it, sending the goods to the wrong place.
  await control('faults', { match: 'POST /cart/setAddress', times: 2, do: { late: 10_000 } });
  await press(page, 'Go to payment');
  await shown(page, /^No answer came/);
  await page.getByRole('button', { name: /Kebon Sirih/ }).click();
  await page.getByRole('radio', { name: /Dago/ }).click();
  await press(page, 'Select this address');
  await press(page, 'Go to payment');
  await page.getByRole('radio', { name: 'OVRA' }).click();
  await press(page, 'Continue');
  await press(page, 'YES');
  await typePin(page, '1234');
  await shown(page, /^The address that you chose before may still arrive/);
  // The buyer has confirmed and typed the PIN by now, so this shows that the order was held back
  // and not just that a warning appeared.
  expect(await ordersPlaced(sandbox.url)).toHaveLength(0);
});

test('a change of the goods before the payment is named, and nothing is ordered', async ({
  page,
  sandbox,
  address,
  control,
}) => {
  await openBasket(page, sandbox.url, address(), { 'Kopi Gayo': 1, 'Beras Pandan Wangi': 2 });
  await goToPay(page, 'OVRA');
  const coffee = await findGoods(sandbox.url, 'Kopi Gayo');
  const rice = await findGoods(sandbox.url, 'Beras Pandan Wangi');
  // Price and stock change after the payment screen was opened, so the app has to compare once
  // more before it orders.
  await control('products', { _id: coffee._id, original_price: 52_000 });
  await control('products', { _id: rice._id, isSoldOut: true });
  await press(page, 'Continue');
  await press(page, 'YES');
  await typePin(page, '1234');
  await shown(page, /“Kopi Gayo” now costs Rp 52\.000 instead of Rp 48\.000\.\s“Beras Pandan Wangi” is sold out\./);
  await press(page, 'OK');
  // The sum is the coffee at its new 52.000 and 150.000 for the rice, so the basket has taken over
  // the new price.
  await shown(page, 'Rp. 202.000');
  await shown(page, 'out of stock');
  expect(await ordersPlaced(sandbox.url)).toHaveLength(0);
});

test('goods that another phone has removed from the basket are named, and the rest can be bought', async ({
  page,
  sandbox,
  address,
}) => {
  await openBasket(page, sandbox.url, address(), { 'Madu Hutan': 1, 'Sajadah Beludru': 1 });
  await press(page, 'Go to payment');
  const other = clientOf(() => sandbox);
  // This is the same buyer on another device: what is removed here disappears from the basket that
  // the app is already paying for.
  const { market } = await other.signIn('8110000222');
  const { _id: productId } = await findGoods(sandbox.url, 'Madu Hutan');
  await other.ask('POST', '/service/market/cart/removeFromCart', { productId, quantity: 1 }, market);
  await chooseAddress(page);
  await shown(page, '“Madu Hutan” is no longer in your basket.');
  await press(page, 'OK');
  await shown(page, "Courier's Services for Griya Muslimah");
  // The remaining shop can still be paid for, and the amount that follows no longer includes the
  // removed goods.
  await press(page, 'Go to payment');
  await shown(page, 'Rp 164.000');
});

test('an address without an area gets one before a courier is asked', async ({ page, sandbox, address }) => {
  await openBasket(page, sandbox.url, address(), { 'Madu Hutan': 1 }, SITI);
  // Another shop's checkout is used to choose the address, as it accepts one without an area. The
  // basket of the mall then starts with that address.
  await page.evaluate("device.visit('Cart', { from: 'minimart', checkOut: 'mall', totalAmount: 'Rp 85.000' })");
  await page.getByRole('button', { name: /Add shipping address/ }).click();
  await page.getByRole('radio', { name: /Gedung Cahaya/ }).click();
  await press(page, 'Select this address');
  await page.evaluate("device.visit('MyBasket', { from: 'mall' })");
  await press(page, 'Go to payment');
  await press(page, 'NCS');
  const missing = page.getByRole('alertdialog', { name: /^Province, city and sub-district are missing/ });
  await missing.getByRole('button', { name: 'OK' }).click();
  // Opens the address itself for editing, so the area is added to it instead of to a new one.
  await page.getByRole('button', { name: /Gedung Cahaya/ }).click();
  await pick(page, 'Provinsi', 'Jawa Barat');
  await pick(page, 'Kota', 'Kota Bandung');
  await pick(page, 'Kecamatan', 'Coblong');
  await press(page, 'Edit address');
  // The courier's services appear once province, city and sub-district are saved, which shows that
  // the address is complete enough to ask for them.
  await shown(page, "Courier's Services for Rumah Rimba");
});
