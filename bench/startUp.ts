import type { Page } from '@playwright/test';
import { signIn } from '../e2e/steps.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import { type Figure, median } from './figures.ts';
import type { Place } from './place.ts';

const RUNS = 7;

/** Milliseconds until the page shows its text, and the scripts loaded by then. */
type Run = { shown: number; megabytes: number };

async function firstText(page: Page, address: string, text: string, slowness: number): Promise<Run> {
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
    return { shown, megabytes: sizes.reduce((sum, size) => sum + size, 0) / 1e6 };
  });
}

/** A start: the address to open, and the text that shows its end. */
type Start = { address: string; text: string; before?: (page: Page) => Promise<void> };

/** Signs in once, so that the next start shows the home with its prayer times. */
async function visitHome(page: Page, address: string) {
  await page.goto(address);
  await signIn(page);
  await page.getByText('Remaining Time').waitFor();
  // The state is stored a moment after a change.
  await page.waitForTimeout(1500);
}

/** The start of the app compared with that of an empty one, on a fast and on a slow phone. */
export async function startUp({ app, newPage }: Place): Promise<Figure[]> {
  const empty = await startSandbox({ site: 'dist/empty' });

  const measure = async ({ address, text, before }: Start, slowness: number) => {
    const page = await newPage();
    const context = page.context();
    await before?.(page);
    await page.close();
    const run = await firstText(await context.newPage(), address, text, slowness);
    await context.close();
    return run;
  };

  const address = `http://novaren.localhost:${app.port}/`;
  const floor: Start = { address: `http://novaren.localhost:${empty.port}/`, text: 'Empty' };
  const firstStart: Start = { address, text: '+62' };
  // The home is compared with an empty app that was also opened before.
  const openedBefore: Start = { ...floor, before: async page => void (await page.goto(floor.address)) };
  const home: Start = { address, text: 'Remaining Time', before: page => visitHome(page, address) };

  const figures: Figure[] = [];
  for (const slowness of [1, 4]) {
    const slow = slowness === 1 ? '' : `, processor ${slowness} times slower`;
    const compare = async (name: string, ours: Start, bare: Start) => {
      const runs: { ours: Run; bare: Run }[] = [];
      // In turns, so that other work of the machine slows both.
      for (let run = 0; run < RUNS; run++) {
        runs.push({ bare: await measure(bare, slowness), ours: await measure(ours, slowness) });
      }
      const figure = (of: keyof Run) => ({
        value: median(runs.map(({ ours }) => ours[of])),
        floor: median(runs.map(({ bare }) => bare[of])),
      });
      figures.push({ name: `${name}${slow}`, ...figure('shown'), unit: 'ms', atMost: 1.5 });
      if (slowness === 1) figures.push({ name: 'scripts before it', ...figure('megabytes'), unit: 'MB' });
    };
    await compare('first screen', firstStart, floor);
    await compare('home with stored times', home, openedBefore);
  }
  return figures;
}
