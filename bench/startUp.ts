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
  // The home's floor is an empty app that has been opened before too.
  const openedBefore: Start = { ...floor, before: async page => void (await page.goto(floor.address)) };
  const home: Start = { address, text: 'Remaining Time', before: page => visitHome(page, address) };

  const figures: Figure[] = [];
  for (const slowness of [1, 4]) {
    const slow = slowness === 1 ? '' : `, processor ${slowness} times slower`;
    const compare = async (name: string, ours: Start, bare: Start) => {
      const runs: { ours: Run; bare: Run }[] = [];
      // In turns, so that whatever else the machine does slows both.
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
