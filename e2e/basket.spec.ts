import { clientOf } from '../sandbox/testClient.ts';
import { text } from '../src/api/read.ts';
import { expect, type Page, test } from './journey.ts';
import { press, signIn } from './steps.ts';

const BUDI = '8110000222';

type Goods = { _id: string; title: string; original_price: number; shopId: string };

/** Opens the minimart's basket, into which Budi has put one of each from another phone. */
async function openBasket(page: Page, url: string, address: string, titles: readonly string[]) {
  const phone = clientOf(() => ({ url }));
  const { market } = await phone.signIn(BUDI);
  const products: Goods[] = await (await fetch(`${url}/sandbox/products`)).json();
  const goods = titles.map(title => products.find(product => product.title === title));
  for (const product of goods) {
    const { _id: productId, original_price: price, shopId } = product ?? {};
    await phone.ask('POST', '/service/market/cart/addToCart', { productId, price, shopId, quantity: 1 }, market);
  }
  await page.goto(address);
  await signIn(page, BUDI);
  await expect(page.getByText('Remaining Time')).toBeVisible();
  await page.evaluate("device.visit('MyBasket', { from: 'minimart' })");
  await expect(page.getByText(`Subtotal (${titles.length} items)`)).toBeVisible();
  return { line: (title: string) => page.getByRole('group', { name: title }), ids: goods.map(each => text(each?._id)) };
}

test('a basket keeps the chosen delivery, and adds one when the answer is lost', async ({
  page,
  sandbox,
  address,
  control,
}) => {
  const { line } = await openBasket(page, sandbox.url, address(), ['Kopi Gayo', 'Beras Pandan Wangi']);
  const [coffee, rice] = [line('Kopi Gayo'), line('Beras Pandan Wangi')];
  await coffee.getByRole('button', { name: /^Shipping/ }).click();
  await page.getByRole('radio', { name: 'Cash on delivery' }).click();

  await control('faults', { match: 'POST /cart/addToCart', times: 1, do: 'lose' });
  await rice.getByRole('button', { name: '+' }).click();
  await expect(page.getByText('Rp. 198.000')).toBeVisible();
  await rice.getByRole('button', { name: '+' }).click();
  await expect(page.getByText('Rp. 273.000')).toBeVisible();
  await expect(coffee.getByRole('button', { name: 'Shipping: Cash on delivery' })).toBeVisible();
  await rice.getByRole('button', { name: '-' }).click();
  await expect(page.getByText('Rp. 198.000')).toBeVisible();
});

test('what is sold out stops the payment, and is saved only when it really is a favourite', async ({
  page,
  sandbox,
  address,
  control,
}) => {
  const { line, ids } = await openBasket(page, sandbox.url, address(), ['Kopi Gayo', 'Beras Pandan Wangi']);
  const rice = line('Beras Pandan Wangi');
  await control('products', { _id: ids[1], isSoldOut: true });
  await rice.getByRole('button', { name: '+' }).click();
  await expect(page.getByText('This product is sold out')).toBeVisible();
  await expect(rice.getByText('out of stock')).toBeVisible();
  await press(page, 'Go to payment');
  await expect(page.getByText('One of your items is out of stock, please remove it to continue')).toBeVisible();
  await press(page, 'OK');

  await control('faults', { match: 'POST /user/productFavorites', times: 1, do: 'drop' });
  await rice.getByRole('button', { name: 'Save for later' }).click();
  await expect(page.getByText('No answer came.')).toBeVisible();
  await expect(rice).toBeVisible();
  await rice.getByRole('button', { name: 'Save for later' }).click();
  await expect(page.getByText('Added to favourites')).toBeVisible();
  await expect(rice).toBeHidden();
  await page.evaluate("device.visit('FavouritesScreen', { from: 'minimart' })");
  await expect(page.getByRole('button', { name: /^Beras Pandan Wangi/ })).toBeVisible();
});
