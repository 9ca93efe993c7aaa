import { type Browser, chromium, type Page } from '@playwright/test';
import { signIn } from '../e2e/steps.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import { type Figure, median } from './figures.ts';

const POSTS = 1000;
const EARLY = 50;
const RUNS = 3;
/** Points a second, for so many seconds. */
const SPEED = 4000;
const TIME = 7;
const SLOWNESS = 4;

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
      window.heights ??= [];
      if (window.heights.length < 200) window.heights.push(...rows.map(row => row.getBoundingClientRect().height));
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

type Pair = Pick<Figure, 'value' | 'floor'>;

const medians = (runs: Pair[]): Pair => ({
  value: median(runs.map(({ value }) => value)),
  floor: median(runs.map(({ floor }) => floor)),
});

type TraceEvent = { name: string; ts: number };

/** How many frames the user sees while a hand scrolls the list from its beginning. */
async function drawnFrames(browser: Browser, page: Page) {
  const session = await page.context().newCDPSession(page);
  await page.bringToFront();
  await page.evaluate(() => window.list?.scrollTo(0, 0));
  await page.waitForTimeout(1000);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
  await browser.startTracing(page, {
    categories: ['disabled-by-default-devtools.timeline.frame', 'blink.user_timing'],
  });
  await page.evaluate(() => performance.mark('begins'));
  await session.send('Input.synthesizeScrollGesture', {
    x: 206,
    y: 500,
    yDistance: -SPEED * TIME,
    speed: SPEED,
    gestureSourceType: 'mouse',
    preventFling: true,
  });
  await page.evaluate(() => performance.mark('ends'));
  const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as { traceEvents: TraceEvent[] };
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const at = (mark: string) => traceEvents.find(({ name }) => name === mark)?.ts ?? 0;
  const seconds = (at('ends') - at('begins')) / 1e6;
  const frames = traceEvents.filter(({ name, ts }) => name === 'DrawFrame' && ts > at('begins') && ts < at('ends'));
  return frames.length / seconds;
}

/** How many frames a second the page itself gets through while it moves the list: there it can answer a touch. */
async function ownFrames(page: Page) {
  const session = await page.context().newCDPSession(page);
  await page.bringToFront();
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
  const frames = await page.evaluate(
    async ([speed, time]) => {
      window.list?.scrollTo(0, 0);
      await new Promise(resolve => setTimeout(resolve, 1000));
      const start = performance.now();
      let count = 0;
      for (let now = start; now - start < time * 1000; count += 1) {
        window.list?.scrollTo(0, ((now - start) / 1000) * speed);
        now = await new Promise(requestAnimationFrame);
      }
      return count / time;
    },
    [SPEED, TIME] as const,
  );
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  return frames;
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

  const bare = await context.newPage();
  await bare.setContent('<body style="margin:0"><div style="height:100vh;overflow-y:scroll"></div>');
  await bare.evaluate(
    ([heights, count]) => {
      const list = document.querySelector('div');
      if (!list) return;
      for (let place = 0; place < count; place += 1) {
        const box = document.createElement('div');
        box.style.height = `${heights[place % heights.length]}px`;
        box.style.background = place % 2 ? '#ddd' : '#fff';
        list.append(box);
      }
      window.list = list;
    },
    [seen, POSTS] as const,
  );

  const drawn: Pair[] = [];
  const own: Pair[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    drawn.push({ floor: await drawnFrames(browser, bare), value: await drawnFrames(browser, page) });
    own.push({ floor: await ownFrames(bare), value: await ownFrames(page) });
  }
  await browser.close();
  await app.close();

  const slow = `, processor ${SLOWNESS} times slower`;
  return [
    { name: `the feed scrolls${slow}`, ...medians(drawn), unit: 'frames/s', aim: 0.95 },
    { name: `and answers meanwhile${slow}`, ...medians(own), unit: 'frames/s', aim: 0.95 },
    { name: `memory after ${POSTS} posts beside ${EARLY}`, value: late, floor: early, unit: 'MB', aim: 1.5 },
  ];
}
