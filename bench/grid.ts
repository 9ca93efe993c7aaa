/*
 * Starts its own sandbox and browser, loads a long grid of products and measures two things: the
 * memory with many products beside that with few, and the frames drawn while scrolling beside
 * those of plain boxes. Loading comes first, since the boxes take their height from the full grid.
 * `fill` finds the element that scrolls and keeps it in `window.list`, which the later steps use.
 */
import { chromium, type Page } from '@playwright/test';
import { signIn } from '../e2e/steps.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import type { Figure } from './figures.ts';
import { drawnFrames, heap, medians, type Pair, plainBoxes, slowly, type Way } from './scrolling.ts';

const PRODUCTS = 3000;
const EARLY = 50;
const RUNS = 3;
const WAY: Way = { speed: 4000, time: 5 };

/** Goes to the end of the list again and again until it has so many products. */
async function fill(page: Page, products: () => number, wanted: number) {
  // The count comes from a listener outside the page, so the loop goes on until enough answers
  // have arrived, however often it has scrolled.
  while (products() < wanted) {
    await page.evaluate(async () => {
      let list = window.list ?? document.querySelector('[role=button][aria-label*=", Rp "]');
      // Climbs from a product to its nearest ancestor that has more content than room and scrolls
      // by itself. Later rounds find it in `window.list` and stop at once.
      while (list && !(list.scrollHeight > list.clientHeight && getComputedStyle(list).overflowY === 'auto'))
        list = list.parentElement;
      if (!list) throw new Error('Nothing scrolls');
      window.list = list;
      // The browser cuts this down to the lowest possible position, so it always means the end.
      list.scrollTop = list.scrollHeight;
      await new Promise(requestAnimationFrame);
    });
  }
}

/** Begins at the first product, with all that is drawn there. */
async function toTheFirst(page: Page) {
  // Two pages are measured in turn, and a page in the background may draw no frames.
  await page.bringToFront();
  await page.evaluate(() => window.list?.scrollTo(0, 0));
  await page.waitForTimeout(1000);
}

/** A grid of three thousand products beside as many plain boxes. */
export async function grid(): Promise<Figure[]> {
  const app = await startSandbox();
  await fetch(`http://127.0.0.1:${app.port}/sandbox/products`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ count: 3 * PRODUCTS }),
  });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const context = await browser.newContext({ viewport: { width: 412, height: 892 }, locale: 'en-US' });
  const page = await context.newPage();
  await page.goto(`http://novaren.localhost:${app.port}`);
  await signIn(page);
  await page.getByText('Remaining Time').waitFor();
  let products = 0;
  page.on('response', response => {
    // Each answer counts as ten products without a look inside, so 3,000 take 300 answers. If the
    // size of an answer changes, this has to change too.
    if (response.url().endsWith('/product/list')) products += 10;
  });
  await page.evaluate("device.visit('ProductsByCategory', { from: 'mall', name: '' })");
  await page.getByRole('button', { name: /, Rp / }).first().waitFor();
  // A phone has no pointer that hovers over what scrolls.
  await page.mouse.move(-9, -9);

  await fill(page, () => products, EARLY);
  const early = await heap(page);
  await fill(page, () => products, PRODUCTS);
  const late = await heap(page);

  const height = await page.evaluate(() => window.list?.scrollHeight ?? 0);
  // Two products share a row: if 3,000 of them are 450,000 pixels high, this asks for 1,500 boxes
  // of 300 pixels.
  const bare = await plainBoxes(page, [(2 * height) / PRODUCTS], PRODUCTS / 2);
  const drawn: Pair[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    await toTheFirst(bare);
    const floor = await drawnFrames(browser, bare, WAY);
    await toTheFirst(page);
    drawn.push({ floor, value: await drawnFrames(browser, page, WAY) });
  }
  await browser.close();
  await app.close();
  return [
    { name: `the grid scrolls${slowly}`, ...medians(drawn), unit: 'frames/s', aim: 0.95 },
    { name: `memory after ${PRODUCTS} products beside ${EARLY}`, value: late, floor: early, unit: 'MB', aim: 1.5 },
  ];
}
