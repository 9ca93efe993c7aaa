import { chromium, type Page } from '@playwright/test';
import { signIn } from '../e2e/steps.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import type { Figure } from './figures.ts';
import { drawnFrames, heap, medians, ownFrames, type Pair, plainBoxes, slowly, type Way } from './scrolling.ts';

const POSTS = 1000;
const EARLY = 50;
const RUNS = 3;
const WAY: Way = { speed: 4000, time: 7 };

declare global {
  interface Window {
    /** The heights of the posts that were seen. */
    heights?: number[];
  }
}

/** Goes to the end of the list again and again until it has so many posts. */
async function fill(page: Page, posts: () => number, wanted: number) {
  while (posts() < wanted) {
    await page.evaluate(async () => {
      const rows = [...document.querySelectorAll('article')];
      let list = window.list ?? rows[0]?.parentElement;
      while (list && list.scrollHeight <= list.clientHeight) list = list.parentElement;
      if (!list) throw new Error('Nothing scrolls');
      window.list = list;
      window.heights ??= [];
      if (window.heights.length < 200) window.heights.push(...rows.map(row => row.getBoundingClientRect().height));
      list.scrollTop = list.scrollHeight;
      await new Promise(requestAnimationFrame);
    });
  }
}

/** Begins at the first post, with all that is drawn there. */
async function toTheFirst(page: Page) {
  await page.bringToFront();
  await page.evaluate(() => window.list?.scrollTo(0, 0));
  await page.waitForTimeout(1000);
}

/** The feed with a thousand posts beside as many plain boxes of the same heights. */
export async function feed(): Promise<Figure[]> {
  const app = await startSandbox();
  const address = `http://novaren.localhost:${app.port}`;
  await fetch(`http://127.0.0.1:${app.port}/sandbox/posts`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ count: POSTS }),
  });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const context = await browser.newContext({ viewport: { width: 412, height: 892 }, locale: 'en-US' });
  const page = await context.newPage();
  let posts = 0;
  page.on('response', async response => {
    if (!response.url().endsWith('/social/feeds')) return;
    const { feeds } = (await response.json()) as { feeds: unknown[] };
    posts += feeds.length;
  });
  await page.goto(address);
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('article').first().waitFor();

  // A phone has no pointer that hovers over what scrolls.
  await page.mouse.move(-9, -9);

  await fill(page, () => posts, EARLY);
  const early = await heap(page);
  await fill(page, () => posts, POSTS);
  const late = await heap(page);
  const seen = await page.evaluate(() => window.heights ?? []);

  const bare = await plainBoxes(page, seen, POSTS);
  const drawn: Pair[] = [];
  const own: Pair[] = [];
  const measure = async (frames: (of: Page) => Promise<number>): Promise<Pair> => {
    await toTheFirst(bare);
    const floor = await frames(bare);
    await toTheFirst(page);
    return { floor, value: await frames(page) };
  };
  for (let run = 0; run < RUNS; run += 1) {
    drawn.push(await measure(of => drawnFrames(browser, of, WAY)));
    own.push(await measure(of => ownFrames(of, WAY)));
  }
  await browser.close();
  await app.close();

  return [
    { name: `the feed scrolls${slowly}`, ...medians(drawn), unit: 'frames/s', aim: 0.95 },
    { name: `and answers meanwhile${slowly}`, ...medians(own), unit: 'frames/s', aim: 0.95 },
    { name: `memory after ${POSTS} posts beside ${EARLY}`, value: late, floor: early, unit: 'MB', aim: 1.5 },
  ];
}
