import { chromium, type Page } from '@playwright/test';
import { signIn } from '../e2e/steps.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import { type Figure, median } from './figures.ts';

const POSTS = Number(process.env.POSTS ?? 1000);
const EARLY = 50;
const RUNS = 3;
/** Points a second, for so many milliseconds. */
const SPEED = 4000;
const TIME = 7500;

declare global {
  interface Window {
    /** What scrolls. */
    list?: Element;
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
      window.heights = [...(window.heights ?? []), ...rows.map(row => row.getBoundingClientRect().height)];
      list.scrollTop = list.scrollHeight;
      await new Promise(requestAnimationFrame);
    });
  }
}

async function heap(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  await session.send('HeapProfiler.collectGarbage');
  const { metrics } = await session.send('Performance.getMetrics');
  return (metrics.find(({ name }) => name === 'JSHeapUsedSize')?.value ?? 0) / 1e6;
}

/** How many frames are drawn while the list moves evenly from its beginning. */
async function frames(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const drawn = await page.evaluate(
    async ([speed, time]) => {
      const { list } = window;
      if (!list) throw new Error('Nothing scrolls');
      list.scrollTop = 0;
      await new Promise(resolve => setTimeout(resolve, 1000));
      const start = performance.now();
      let count = 0;
      for (let now = start; now - start < time; count += 1) {
        list.scrollTop = ((now - start) / 1000) * speed;
        now = await new Promise(requestAnimationFrame);
      }
      return count;
    },
    [SPEED, TIME] as const,
  );
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  return drawn;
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
  const seen = (await page.evaluate(() => window.heights)) ?? [];

  const bare = await context.newPage();
  await bare.setContent('<body style="margin:0"><div style="height:100vh;overflow-y:scroll"></div>');
  await bare.evaluate(heights => {
    const list = document.querySelector('div');
    if (!list) return;
    for (let place = 0; place < 1000; place += 1) {
      const box = document.createElement('div');
      box.style.height = `${heights[place % heights.length]}px`;
      box.style.background = place % 2 ? '#ddd' : '#fff';
      list.append(box);
    }
    window.list = list;
  }, seen);

  const runs: { ours: number; bare: number }[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    await bare.bringToFront();
    const floor = await frames(bare);
    await page.bringToFront();
    runs.push({ bare: floor, ours: await frames(page) });
  }
  await browser.close();
  await app.close();
  return [
    {
      name: `frames while the feed scrolls, processor 4 times slower`,
      value: median(runs.map(({ ours }) => ours)),
      floor: median(runs.map(({ bare }) => bare)),
      unit: 'frames',
      aim: 0.95,
    },
    { name: `memory after ${POSTS} posts beside ${EARLY}`, value: late, floor: early, unit: 'MB', aim: 1.5 },
  ];
}
