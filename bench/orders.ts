/*
 * Seeds orders for one buyer, opens that buyer's purchase history and lets longList scroll it and
 * measure frames and memory. Answers to `/order/list` raise `held`, which tells longList how much
 * of the history has been loaded.
 */
import { signIn } from '../e2e/steps.ts';
import { clientOf } from '../sandbox/testClient.ts';
import type { Figure } from './figures.ts';
import type { Place } from './place.ts';
import { longList } from './scrolling.ts';

const BUDI = '8110000222';
const ORDERS = 1000;

/** A buyer's history of a thousand orders, compared with as many plain boxes of the same heights. */
export async function orders({ app, browser, newPage }: Place): Promise<Figure[]> {
  await clientOf(() => app).control('orders', { from: BUDI, count: ORDERS });
  const page = await newPage();
  let held = 0;
  // Listens before the first navigation, so that no answer is missed: longList scrolls on until
  // `held` reaches the number it wants.
  page.on('response', async response => {
    if (!response.url().endsWith('/order/list')) return;
    const { orders } = (await response.json()) as { orders: unknown[] };
    held += orders.length;
  });
  await page.goto(`http://novaren.localhost:${app.port}/`);
  await signIn(page, BUDI);
  await page.getByText('Remaining Time').waitFor();
  await page.evaluate("device.visit('MallPurchaseHistory', { from: 'mall' })");
  await page
    .getByRole('button', { name: /^Seller:/ })
    .first()
    .waitFor();
  const figures = await longList(browser, page, {
    name: 'the history of orders',
    things: 'orders',
    row: '[role="button"]:has(> :nth-child(3) img)',
    inARow: 1,
    // A function rather than a number, because the count grows while longList scrolls.
    held: () => held,
    few: 50,
    many: ORDERS,
  });
  return figures;
}
