import type { Browser, Page } from '@playwright/test';
import { type Figure, median } from './figures.ts';

declare global {
  interface Window {
    /** The scrolling list. */
    list?: Element;
    /** The heights of the rows that were seen. */
    heights?: number[];
  }
}

const SLOWNESS = 4;
export const slowly = `, processor ${SLOWNESS} times slower`;

/** Does something on a phone with a slower processor. */
export async function slowed<Result>(page: Page, work: () => Promise<Result>): Promise<Result> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
  const result = await work();
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await session.detach();
  return result;
}

/** The memory of the page's scripts, in MB. */
export async function heap(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  await session.send('HeapProfiler.collectGarbage');
  const { metrics } = await session.send('Performance.getMetrics');
  await session.detach();
  return (metrics.find(({ name }) => name === 'JSHeapUsedSize')?.value ?? 0) / 1e6;
}

/** A page with that many plain boxes, whose heights repeat these. */
export async function plainBoxes(beside: Page, heights: number[], count: number): Promise<Page> {
  const page = await beside.context().newPage();
  await page.setContent('<body style="margin:0"><div style="height:100vh;overflow-y:scroll"></div>');
  await page.evaluate(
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
    [heights, count] as const,
  );
  return page;
}

/** A figure with its floor. */
export type Pair = { value: number; floor: number };

export const medians = (runs: Pair[]): Pair => ({
  value: median(runs.map(({ value }) => value)),
  floor: median(runs.map(({ floor }) => floor)),
});

/** A scrolling movement: points a second (below zero for upwards), and its seconds. */
export type Way = { speed: number; time: number };

type TraceEvent = { name: string; ts: number };

/** The frames a second that the user sees while a hand scrolls the list. */
export async function drawnFrames(browser: Browser, page: Page, { speed, time }: Way): Promise<number> {
  await page.bringToFront();
  return slowed(page, async () => {
    const session = await page.context().newCDPSession(page);
    await browser.startTracing(page, {
      categories: ['disabled-by-default-devtools.timeline.frame', 'blink.user_timing'],
    });
    await page.evaluate(() => performance.mark('begins'));
    await session.send('Input.synthesizeScrollGesture', {
      x: 206,
      y: 500,
      yDistance: -speed * time,
      speed: Math.abs(speed),
      gestureSourceType: 'mouse',
      preventFling: true,
    });
    await page.evaluate(() => performance.mark('ends'));
    const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as { traceEvents: TraceEvent[] };
    const at = (mark: string) => traceEvents.findLast(({ name }) => name === mark)?.ts ?? 0;
    const seconds = (at('ends') - at('begins')) / 1e6;
    const frames = traceEvents.filter(({ name, ts }) => name === 'DrawFrame' && ts > at('begins') && ts < at('ends'));
    return frames.length / seconds;
  });
}

/** The frames a second of the page itself while its list moves: only between them can it answer a touch. */
export async function ownFrames(page: Page, way: Way): Promise<number> {
  await page.bringToFront();
  return slowed(page, () =>
    page.evaluate(async ({ speed, time }) => {
      const start = performance.now();
      let count = 0;
      for (let now = start, gone = 0; now - start < time * 1000; count += 1) {
        const step = Math.round(((now - start) / 1000) * speed) - gone;
        gone += step;
        window.list?.scrollBy(0, step);
        now = await new Promise(requestAnimationFrame);
      }
      return count / time;
    }, way),
  );
}

type LongList = {
  name: string;
  /** The name of its rows' content. */
  things: string;
  /** The selector that finds drawn rows. */
  row: string;
  inARow: number;
  /** The number of things that are loaded so far. */
  held: () => number;
  few: number;
  many: number;
};

/** Scrolls to the end of the list until it has that many things. */
async function fill(page: Page, { row, held }: LongList, wanted: number) {
  while (held() < wanted) {
    await page.evaluate(async row => {
      const rows = [...document.querySelectorAll(row)];
      let list = window.list ?? rows[0]?.parentElement;
      while (list && list.scrollHeight <= list.clientHeight) list = list.parentElement;
      if (!list) throw new Error('Nothing scrolls');
      window.list = list;
      window.heights ??= [];
      if (window.heights.length < 200) window.heights.push(...rows.map(each => each.getBoundingClientRect().height));
      list.scrollTop = list.scrollHeight;
      await new Promise(requestAnimationFrame);
    }, row);
  }
}

/** Scrolls to the top, and waits until all is drawn there. */
async function toTheTop(page: Page) {
  await page.bringToFront();
  await page.evaluate(() => window.list?.scrollTo(0, 0));
  await page.waitForTimeout(1000);
}

const RUNS = 3;
const WAY: Way = { speed: 4000, time: 7 };

/** Scrolls through a long list, and through as many plain boxes of the same heights. */
export async function longList(browser: Browser, page: Page, list: LongList): Promise<Figure[]> {
  const { name, things, inARow, few, many } = list;
  // Moves the pointer away: phones have none that hovers over the list.
  await page.mouse.move(-9, -9);
  await fill(page, list, few);
  const early = await heap(page);
  await fill(page, list, many);
  const late = await heap(page);
  const seen = await page.evaluate(() => window.heights ?? []);

  const bare = await plainBoxes(page, seen, many / inARow);
  const drawn: Pair[] = [];
  const own: Pair[] = [];
  const measure = async (frames: (of: Page) => Promise<number>): Promise<Pair> => {
    await toTheTop(bare);
    const floor = await frames(bare);
    await toTheTop(page);
    return { floor, value: await frames(page) };
  };
  for (let run = 0; run < RUNS; run += 1) {
    drawn.push(await measure(of => drawnFrames(browser, of, WAY)));
    own.push(await measure(of => ownFrames(of, WAY)));
  }
  return [
    { name: `${name} scrolls${slowly}`, ...medians(drawn), unit: 'frames/s', atLeast: 0.95 },
    { name: `and can answer a touch meanwhile${slowly}`, ...medians(own), unit: 'frames/s', atLeast: 0.95 },
    { name: `memory after ${many} ${things} beside ${few}`, value: late, floor: early, unit: 'MB', atMost: 1.5 },
  ];
}
