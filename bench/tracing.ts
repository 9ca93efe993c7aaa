/*
 * Measures what looking for nearby phones costs, with 200 simulated beacons around. One page
 * scrolls the feed in turns with the service on and off, which gives pairs of frame rates. A
 * second page, on a simulated clock, lives through an hour, and its heap is compared with that
 * after the first minutes. Both begin with the same sign-in and start of the service.
 */
import type { Page } from '@playwright/test';
import { press, signIn } from '../e2e/steps.ts';
import { clientOf } from '../sandbox/testClient.ts';
import type { Figure } from './figures.ts';
import type { Place } from './place.ts';
import { drawnFrames, heap, medians, type Pair, slowly } from './scrolling.ts';

const BEACONS = 200;
const RUNS = 5;
const MINUTE = 60_000;
const CATCH_UP = 10_000;

async function takePart(page: Page, address: string) {
  await page.goto(address);
  await signIn(page);
  await page.getByRole('tab', { name: 'News and health' }).waitFor();
  await page.evaluate(count => {
    // Each beacon gets its own identifier and distance, from 2 for the first to 3.99 for the last.
    const beacons = Array.from({ length: count }, (_, n) => ({
      uuid: `00000000-0000-4000-8000-${String(n).padStart(12, '0')}`,
      ...{ major: 0, minor: 0, rssi: -70, distance: 2 + n / 100, proximity: 'near' },
    }));
    if (window.device) window.device.beacons = beacons;
    window.device?.visit('StartSentroService');
  }, BEACONS);
  await press(page, 'Start Sentrova Service');
  await press(page, 'Go to your Sentrova Dashboard');
}

/** The cost of looking for others: frames of the feed, and memory after an hour. */
export async function tracing({ app, browser, newPage }: Place): Promise<Figure[]> {
  const address = `http://novaren.localhost:${app.port}`;
  await clientOf(() => app).control('posts', { count: 300 });
  const page = await newPage();
  await takePart(page, address);
  const frames = async () => {
    await page.getByRole('tab', { name: 'Social' }).click();
    await page.getByRole('article').first().waitFor();
    await page.waitForTimeout(6000);
    // Only the way down is returned. The way up is faster and longer (6000 × 3 against 2000 × 6),
    // so that the next run begins at the top again.
    const down = await drawnFrames(browser, page, { speed: 2000, time: 6 });
    await drawnFrames(browser, page, { speed: -6000, time: 3 });
    return down;
  };
  // This flips the switch, whatever its state. The service is on after takePart, so each run needs
  // two turns to leave it on for the next.
  const turn = async () => {
    await page.getByRole('tab', { name: 'News and health' }).click();
    await page.getByRole('switch').click();
  };
  // A first round whose result is dropped, so that one-time loading doesn't weigh on the first
  // pair.
  await frames();
  const runs: Pair[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    const value = await frames();
    await turn();
    const floor = await frames();
    await turn();
    runs.push({ value, floor });
  }
  await page.context().close();

  const hurried = await newPage();
  // The clock has to be in place before the page loads, so that the app's timers are made with it.
  await hurried.clock.install();
  await takePart(hurried, address);
  const live = async (minutes: number) => {
    // Steps of 5 seconds, 12 to a minute, let asynchronous work proceed between them; an hour
    // takes 720.
    for (let second = 0; second < minutes * 60; second += 5) await hurried.clock.runFor(MINUTE / 12);
    // The database needs real time, and rows that have yet to be written are still in memory.
    await hurried.waitForTimeout(CATCH_UP);
    return heap(hurried);
  };
  // The first minute is left out, as it includes what the start itself allocates. The floor is
  // thus taken after two minutes, and the value after 62.
  await live(1);
  const early = await live(1);
  const late = await live(60);
  return [
    { name: `the feed scrolls beside ${BEACONS} beacons${slowly}`, ...medians(runs), unit: 'frames/s', atLeast: 0.95 },
    { name: 'memory after an hour of tracing beside a minute', value: late, floor: early, unit: 'MB', atMost: 1.1 },
  ];
}
