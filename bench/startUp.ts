import { chromium, type Page } from '@playwright/test';
import { signIn } from '../e2e/steps.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import { type Figure, median } from './figures.ts';

const RUNS = 5;

/** Milliseconds until the page shows `text`, and the scripts loaded by then. */
async function firstText(page: Page, address: string, text: string, slowness: number) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowness });
  await page.addInitScript(wanted => {
    const look = () => {
      if (document.getElementById('root')?.textContent.includes(wanted)) performance.mark('shown');
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  }, text);
  await page.goto(address, { waitUntil: 'commit' });
  await page.waitForFunction(() => performance.getEntriesByName('shown').length > 0);
  return page.evaluate(() => {
    const shown = performance.getEntriesByName('shown')[0]?.startTime ?? 0;
    const sizes = performance
      .getEntriesByType('resource')
      .flatMap(entry => (entry instanceof PerformanceResourceTiming && /\.js$/.test(entry.name) ? [entry] : []))
      .filter(({ startTime }) => startTime < shown)
      .map(({ decodedBodySize }) => decodedBodySize);
    return { shown, size: sizes.reduce((sum, size) => sum + size, 0) };
  });
}

/** What is opened, and the text that tells it is there. */
type Start = { address: string; text: string; before?: (page: Page) => Promise<void> };

/** Signs in once, so that the next start finds the home with its times. */
async function visitHome(page: Page, address: string) {
  await page.goto(address);
  await signIn(page);
  await page.getByText('Remaining Time').waitFor();
  // The state is stored a moment after it changed.
  await page.waitForTimeout(1500);
}

/** The start of the app beside that of an empty one, on a fast and on a slow phone. */
export async function startUp(): Promise<Figure[]> {
  const app = await startSandbox();
  const empty = await startSandbox({ site: 'dist/empty' });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });

  const measure = async ({ address, text, before }: Start, slowness: number) => {
    const runs: { shown: number; size: number }[] = [];
    for (let run = 0; run < RUNS; run++) {
      const context = await browser.newContext({ viewport: { width: 412, height: 892 }, locale: 'en-US' });
      if (before) {
        const page = await context.newPage();
        await before(page);
        await page.close();
      }
      runs.push(await firstText(await context.newPage(), address, text, slowness));
      await context.close();
    }
    return { time: median(runs.map(({ shown }) => shown)), size: median(runs.map(({ size }) => size)) };
  };

  const address = `http://novaren.localhost:${app.port}/`;
  const floor: Start = { address: `http://novaren.localhost:${empty.port}/`, text: 'Empty' };
  const firstStart: Start = { address, text: '+62' };
  // The home's floor is an empty app that has been opened before too.
  const openedBefore: Start = { ...floor, before: async page => void (await page.goto(floor.address)) };
  const home: Start = { address, text: 'Remaining Time', before: page => visitHome(page, address) };

  const figures: Figure[] = [];
  for (const slowness of [1, 4]) {
    const slow = slowness === 1 ? '' : `, processor ${slowness} times slower`;
    const bare = await measure(floor, slowness);
    const first = await measure(firstStart, slowness);
    figures.push({ name: `first screen${slow}`, value: first.time, floor: bare.time, unit: 'ms', aim: 1.5 });
    if (slowness === 1) {
      figures.push({ name: 'scripts before it', value: first.size / 1e6, floor: bare.size / 1e6, unit: 'MB' });
    }
    const known = await measure(openedBefore, slowness);
    const stored = await measure(home, slowness);
    figures.push({
      name: `home with stored times${slow}`,
      value: stored.time,
      floor: known.time,
      unit: 'ms',
      aim: 1.5,
    });
  }
  await browser.close();
  await app.close();
  await empty.close();
  return figures;
}
