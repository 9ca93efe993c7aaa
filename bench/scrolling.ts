import type { Browser, Page } from '@playwright/test';
import { median } from './figures.ts';

declare global {
  interface Window {
    /** What scrolls. */
    list?: Element;
  }
}

const SLOWNESS = 4;
export const slowly = `, processor ${SLOWNESS} times slower`;

/** Does something on a phone whose processor is slower. */
export async function slowed<Result>(page: Page, work: () => Promise<Result>): Promise<Result> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
  const result = await work();
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await session.detach();
  return result;
}

/** What the page's scripts hold, in MB. */
export async function heap(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  await session.send('HeapProfiler.collectGarbage');
  const { metrics } = await session.send('Performance.getMetrics');
  await session.detach();
  return (metrics.find(({ name }) => name === 'JSHeapUsedSize')?.value ?? 0) / 1e6;
}

/** A page with so many plain boxes of these heights, over and over. */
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

/** A figure beside its floor. */
export type Pair = { value: number; floor: number };

export const medians = (runs: Pair[]): Pair => ({
  value: median(runs.map(({ value }) => value)),
  floor: median(runs.map(({ floor }) => floor)),
});

/** Points a second, below zero for upwards, for so many seconds. */
export type Way = { speed: number; time: number };

type TraceEvent = { name: string; ts: number };

/** How many frames a second the user sees while a hand scrolls the page's list. */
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

/** How many frames a second the page itself gets through while it moves its list: there it can answer a touch. */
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
