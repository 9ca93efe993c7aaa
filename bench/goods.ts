import { chromium, type Page } from '@playwright/test';
import { signIn } from '../e2e/steps.ts';
import { type RunningSandbox, startSandbox } from '../sandbox/sandbox.ts';
import { clientOf } from '../sandbox/testClient.ts';
import { at } from '../src/api/read.ts';
import { type Figure, median } from './figures.ts';
import { medians, type Pair } from './scrolling.ts';

const RUNS = 5;

type Goods = {
  _id: string;
  title: string;
  original_price: number;
  shopId: string;
  mallName?: string;
  productsFrom: string;
  variants: object[];
};

type Market = { app: RunningSandbox; page: Page; post: (what: string, body: object) => unknown };

/** Opens a page of the market that nothing has to be pressed for. */
const visit = (page: Page, name: string, params: object) =>
  page.evaluate(`device.visit('${name}', ${JSON.stringify(params)})`);

async function goodsOf({ app }: Market): Promise<Goods[]> {
  const all: Goods[] = await (await fetch(`${app.url}/sandbox/products`)).json();
  return all.filter(({ productsFrom, variants }) => productsFrom === 'mall' && variants.length === 0);
}

/** All but the last letter finds both. */
const sought = 'Qwertyuiop Asdfghjkl';
const other = 'Qwertyuiop Asdfghjkm';

/** The products for a text that was typed in one go, beside a single request for them. */
async function searching(market: Market): Promise<Figure[]> {
  const { page, post } = market;
  const [one, two] = await goodsOf(market);
  await post('products', { _id: one?._id, title: sought, mallName: '', category: 'Makanan' });
  await post('products', { _id: two?._id, title: other, mallName: '', category: 'Makanan' });
  await post('faults', { match: 'POST /product/list', times: 25 * RUNS, do: { delay: 1000 } });
  await visit(page, 'ProductSearch', { from: 'mall' });
  const field = page.getByLabel('Search for Products, Brands and More');

  const runs: Pair[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    await field.fill('');
    // As fast as anybody types.
    await field.pressSequentially(sought.slice(0, -1), { delay: 40 });
    const typed = performance.now();
    await field.press(sought.slice(-1));
    await page.getByRole('button', { name: sought }).waitFor();
    await page.getByRole('button', { name: other }).waitFor({ state: 'hidden' });
    const value = performance.now() - typed;

    await field.fill('');
    const answered = page.waitForResponse(response => response.url().endsWith('/product/list'));
    const asked = performance.now();
    await field.fill(sought);
    await answered;
    runs.push({ value, floor: performance.now() - asked });
  }
  return [{ name: 'products for the last of 20 quick letters', ...medians(runs), unit: 'ms', aim: 1.3 }];
}

/** Presses "+" and tells after how many milliseconds the basket has one more. */
const pressPlus = (page: Page) =>
  page.evaluate(async () => {
    const plus = [...document.querySelectorAll<HTMLElement>('[aria-label="+"]')].find(each => each.offsetParent);
    const quantity = plus?.previousElementSibling;
    if (!plus || !quantity) throw new Error('There is no basket');
    const before = quantity.textContent;
    const start = performance.now();
    plus.click();
    while (quantity.textContent === before) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  });

/** One more of something in a basket of a hundred lines, beside one in a basket of two. */
async function basket(market: Market): Promise<Figure[]> {
  const { app, page, post } = market;
  const phone = clientOf(() => app);
  const { market: headers } = await phone.signIn('8110000111');
  await post('products', { count: 400 });
  const goods = await goodsOf(market);
  let lines = 0;
  const fill = async (wanted: number) => {
    while (lines < wanted) {
      const { _id, original_price: price, shopId } = goods.pop() ?? {};
      if (!_id) throw new Error('There are not so many goods');
      await post('products', { _id, quantity: 1000 });
      const line = { productId: _id, quantity: 1, price, shopId };
      const { reply } = await phone.ask('POST', '/service/market/cart/addToCart', line, headers);
      if (at(reply, 'success') === true) lines += 1;
    }
  };
  const measure = async () => {
    await visit(page, 'MyBasket', { from: 'mall' });
    await page.getByText(`Subtotal (${lines} items)`).last().waitFor();
    await page.waitForTimeout(1000);
    const times: number[] = [];
    for (let run = 0; run < RUNS; run += 1) {
      times.push(await pressPlus(page));
      // The dialog that covers the basket meanwhile has to go.
      await page.waitForTimeout(500);
    }
    await page.goBack();
    return median(times);
  };
  await fill(2);
  const floor = await measure();
  await fill(100);
  return [{ name: '"+" in a basket of 100 lines, beside 2', value: await measure(), floor, unit: 'ms', aim: 1.5 }];
}

/** Looking for goods by their names, and taking more of them. */
export async function goods(): Promise<Figure[]> {
  const app = await startSandbox();
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const context = await browser.newContext({ viewport: { width: 412, height: 892 }, locale: 'en-US' });
  const page = await context.newPage();
  await page.goto(`http://novaren.localhost:${app.port}/`);
  await signIn(page);
  await page.getByText('Remaining Time').waitFor();
  const post = (what: string, body: object) =>
    fetch(`${app.url}/sandbox/${what}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    });
  const figures: Figure[] = [];
  for (const measure of [searching, basket]) figures.push(...(await measure({ app, page, post })));
  await browser.close();
  await app.close();
  return figures;
}
