import type { Page } from '@playwright/test';
import { type Figure, median } from './figures.ts';
import type { Place } from './place.ts';
import { leavings, openAbout, phoneAtHome, pressUntil } from './visits.ts';

const RUNS = 7;

/** The time of the marketplace's slowest answer to the page. */
const slowestAnswer = (page: Page) =>
  page.evaluate(() =>
    Math.max(
      ...performance
        .getEntriesByType('resource')
        .filter(({ name }) => name.includes('/service/market/'))
        .map(({ duration }) => duration),
    ),
  );

/**
 * The mall compared with a page that only shows texts, plus the answers that the mall waits for; and ten visits
 * compared with one.
 */
export async function market(place: Place): Promise<Figure[]> {
  const start = () => phoneAtHome(place, `http://marvost.localhost:${place.app.port}/`, 'Remaining Time');

  const malls: number[] = [];
  const floors: number[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    const page = await start();
    // Forgets the home's requests to the marketplace.
    await page.evaluate(() => performance.clearResourceTimings());
    malls.push(await pressUntil(page, 'tab', 'Marketplace', 'SUPER DEAL'));
    const answer = await slowestAnswer(page);
    await page.getByRole('tab', { name: 'Home', exact: true }).click();
    floors.push(answer + (await openAbout(page)));
    await page.context().close();
  }

  const page = await start();
  const visit = async () => {
    await page.getByRole('tab', { name: 'Marketplace' }).click();
    await page.getByRole('button', { name: / Rp / }).first().click();
    await page
      .getByText(/^(Add to cart|Add to basket)$/i)
      .first()
      .waitFor();
    await page.evaluate('device.back()');
    await page.waitForTimeout(300);
    await page.getByRole('tab', { name: 'Home', exact: true }).click();
    await page.waitForTimeout(300);
  };
  const left = await leavings(page, 'ten products', visit);

  return [
    {
      name: 'the mall, beside About page and slowest answer',
      value: median(malls),
      floor: median(floors),
      unit: 'ms',
      atMost: 1.5,
    },
    left,
  ];
}
