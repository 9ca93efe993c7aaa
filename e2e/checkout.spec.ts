import { clientOf } from '../sandbox/testClient.ts';
import { expect, type Page, test } from './journey.ts';
import { press, signIn, typePin } from './steps.ts';

const BUDI = '8110000222';
type Goods = { _id: string; title: string; original_price: number; shopId: string; productsFrom: string };

/** Budi has filled his basket on another phone; here he opens it. */
async function openBasket(page: Page, url: string, address: string, wanted: Record<string, number>) {
  const phone = clientOf(() => ({ url }));
  const { market } = await phone.signIn(BUDI);
  const products: Goods[] = await (await fetch(`${url}/sandbox/products`)).json();
  let from = 'mall';
  for (const [title, quantity] of Object.entries(wanted)) {
    const product = products.find(each => each.title === title);
    if (!product) throw new Error(`No ${title}`);
    const { _id: productId, original_price: price, shopId, productsFrom } = product;
    await phone.ask('POST', '/service/market/cart/addToCart', { productId, price, shopId, quantity }, market);
    from = productsFrom;
  }
  await page.goto(address);
  await signIn(page, BUDI);
  await page.getByRole('button', { name: 'Menu', exact: true }).waitFor();
  await page.evaluate(`device.visit('MyBasket', { from: '${from}' })`);
  await page.getByText(/^Subtotal/).waitFor();
  return { idOf: (title: string) => products.find(each => each.title === title)?._id };
}

const chooseAddress = async (page: Page) => {
  await page.getByRole('button', { name: /Add shipping address/ }).click();
  await page.getByRole('radio').first().click();
  await press(page, 'Select this address');
};

const shown = (page: Page, text: string | RegExp) =>
  expect(page.getByText(text).filter({ visible: true })).toBeVisible();

test('goods of two shops, two couriers, paid from the wallet', async ({ page, sandbox, address }) => {
  await openBasket(page, sandbox.url, address(), { 'Madu Hutan': 2, 'Kurma Ajwa': 1, 'Sajadah Beludru': 1 });
  await press(page, 'Go to payment');
  await chooseAddress(page);
  await shown(page, '472.000');
  await press(page, 'Go to payment');
  await page.getByRole('radio', { name: 'OVRA' }).click();
  await shown(page, 'Rp 473.500');
  await press(page, 'Continue');
  await shown(page, 'Proceed to pay Rp 473500 using ovra wallet?');
  await press(page, 'YES');
  await typePin(page, '1234');
  await shown(page, 'Payment successful');
  await press(page, 'OK');
  await page.getByRole('tab', { name: 'Wallet' }).click();
  await shown(page, /401\.500/);
});
