/*
 * Fills the sandbox with products, opens the mall's grid and has longList measure how it scrolls.
 * Products are counted from the answers to `/product/list`, as they arrive.
 */
import { signIn } from '../e2e/steps.ts';
import { clientOf } from '../sandbox/testClient.ts';
import type { Figure } from './figures.ts';
import type { Place } from './place.ts';
import { longList } from './scrolling.ts';

const PRODUCTS = 3000;

/** The grid with all products of the mall. */
export async function products({ app, browser, newPage }: Place): Promise<Figure[]> {
  // More than are measured: some belong to the minimart, or to other malls.
  await clientOf(() => app).control('products', { count: 3 * PRODUCTS });
  const page = await newPage();
  let held = 0;
  page.on('response', async response => {
    if (!response.url().endsWith('/product/list')) return;
    const { products } = (await response.json()) as { products: unknown[] };
    held += products.length;
  });
  await page.goto(`http://novaren.localhost:${app.port}`);
  await signIn(page);
  await page.getByText('Remaining Time').waitFor();
  // Drops what was counted while the home page loaded, so that only products for the grid bring
  // longList nearer to its goal.
  held = 0;
  await page.evaluate("device.visit('ProductsByCategory', { name: '', from: 'mall' })");
  const row = '[role=button]:has(img[alt=""]):not([aria-hidden=true] *)';
  await page.locator(row).first().waitFor();
  // Two products share a row, so longList compares 3000 of them with 3000 / 2 = 1500 boxes.
  const list = { name: 'the grid of products', things: 'products', row, inARow: 2, held: () => held, few: 50 };
  const figures = await longList(browser, page, { ...list, many: PRODUCTS });
  return figures;
}
