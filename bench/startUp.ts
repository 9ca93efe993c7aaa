import { chromium, type Page } from '@playwright/test';
import { startSandbox } from '../sandbox/sandbox.ts';
import { type Figure, median } from './figures.ts';

const RUNS = 7;

/** Milliseconds until the page shows `text`, on a phone that has never seen it, and the scripts loaded by then. */
async function firstText(page: Page, address: string, text: string, slowness: number) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowness });
  await page.addInitScript(wanted => {
    const look = () => {
      if (document.body?.innerText.includes(wanted)) performance.mark('shown');
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  }, text);
  await page.goto(address, { waitUntil: 'commit' });
  await page.waitForFunction(() => performance.getEntriesByName('shown').length > 0);
  return page.evaluate(() => {
    const shown = performance.getEntriesByName('shown')[0]?.startTime ?? 0;
    const scripts = performance
      .getEntriesByType('resource')
      .filter((entry): entry is PerformanceResourceTiming => /\.js$/.test(entry.name) && entry.startTime < shown);
    return { shown, size: scripts.reduce((sum, script) => sum + (script as PerformanceResourceTiming).decodedBodySize, 0) };
  });
}

/** The start of the app beside that of an empty one, on a fast and on a slow phone. */
export async function startUp(): Promise<Figure[]> {
  const app = await startSandbox();
  const empty = await startSandbox({ site: 'dist/empty' });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });

  const measure = async (address: string, text: string, slowness: number) => {
    const times: number[] = [];
    let size = 0;
    for (let run = 0; run < RUNS; run++) {
      const context = await browser.newContext({ viewport: { width: 412, height: 892 }, locale: 'en-US' });
      const result = await firstText(await context.newPage(), address, text, slowness);
      times.push(result.shown);
      size = result.size;
      await context.close();
    }
    return { time: median(times), size };
  };

  const figures: Figure[] = [];
  for (const slowness of [1, 4]) {
    const floor = await measure(`http://novaren.localhost:${empty.port}/`, 'Empty', slowness);
    const real = await measure(`http://novaren.localhost:${app.port}/`, '+62', slowness);
    const name = slowness === 1 ? 'first screen' : `first screen, processor ${slowness} times slower`;
    figures.push({ name, value: real.time, floor: floor.time, unit: 'ms', aim: 1.5 });
    if (slowness === 1) figures.push({ name: 'scripts before it', value: real.size / 1e6, floor: floor.size / 1e6, unit: 'MB' });
  }
  await browser.close();
  await app.close();
  await empty.close();
  return figures;
}
