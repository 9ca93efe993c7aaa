/*
 * Types a product's title quickly while answers are slow, and measures the time from the last
 * letter until the right products show. The floor is one request for the same title, filled in at
 * once. It runs a sandbox and browser of its own, and closes both at the end.
 */
import { chromium } from '@playwright/test';
import { signIn } from '../e2e/steps.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import { type Figure, median } from './figures.ts';

const RUNS = 5;
/** How long each answer takes. */
const DELAY = 1000;
/** Between two letters, as fast as anybody types. */
const PAUSE = 40;

/** All but the last letter finds both. */
const sought = 'Qwertyuiop Asdfghjkl';
const other = 'Qwertyuiop Asdfghjkm';

/** The products for a text that was typed in one go, beside a single request for them. */
export async function search(): Promise<Figure[]> {
  const app = await startSandbox();
  const address = `http://127.0.0.1:${app.port}`;
  const post = (path: string, body: object) =>
    fetch(`${address}${path}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    });
  const products = (await (await fetch(`${address}/sandbox/products`)).json()) as Record<string, string>[];
  const inMall = products.filter(({ productsFrom }) => productsFrom === 'mall');
  // Renames the first two products of the mall, so that the two titles differ only in their last
  // letter.
  for (const [place, title] of [sought, other].entries()) {
    await post('/sandbox/products', { _id: inMall[place]?._id, title, mallName: '' });
  }
  // Set for far more requests than the runs make, so that the delay lasts to the end.
  await post('/sandbox/faults', { match: 'POST /product/list', times: 1000, do: { delay: DELAY } });

  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const page = await browser.newPage({ viewport: { width: 412, height: 892 }, locale: 'en-US' });
  await page.goto(`http://novaren.localhost:${app.port}/`);
  await signIn(page);
  await page.getByText('Remaining Time').waitFor();
  await page.evaluate("device.visit('ProductSearch', { from: 'mall' })");
  const field = page.getByLabel('Search for Products, Brands and More');

  const last: number[] = [];
  const single: number[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    await field.fill('');
    await field.pressSequentially(sought.slice(0, -1), { delay: PAUSE });
    // The clock starts before the last letter, so any wait of the app before it asks is measured
    // too.
    const typed = performance.now();
    await field.press(sought.slice(-1));
    // Both waits are needed, in this order. The first 19 letters find both products, so seeing the
    // sought one proves little until the other is gone; and in a list still empty, the other would
    // count as hidden at once.
    await page.getByRole('button', { name: sought }).waitFor();
    await page.getByRole('button', { name: other }).waitFor({ state: 'hidden' });
    last.push(performance.now() - typed);

    await field.fill('');
    // Waits from before the text is filled in, so that the answer cannot slip by.
    const answered = page.waitForResponse(response => response.url().endsWith('/product/list'));
    const asked = performance.now();
    // `fill` sets the whole text in one input event, unlike the letters above.
    await field.fill(sought);
    await answered;
    single.push(performance.now() - asked);
  }

  await browser.close();
  await app.close();
  return [
    {
      name: 'products for the last of 20 quick letters',
      value: median(last),
      floor: median(single),
      unit: 'ms',
      aim: 1.3,
    },
  ];
}
