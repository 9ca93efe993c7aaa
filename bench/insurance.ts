/*
 * Measures the travel insurance in three ways: how fast its wizard opens beside a simple page,
 * what repeated visits to its forms leave behind, and how fast the search for a country answers.
 * The opening times use a new page for each run, while the other two share one page. The processor
 * is slowed only for the search, after the visits are done.
 */
import type { Page } from '@playwright/test';
import { press } from '../e2e/steps.ts';
import { type Figure, median } from './figures.ts';
import type { Place } from './place.ts';
import { leavings, openAbout, phoneAtHome, pressUntil } from './visits.ts';

const RUNS = 5;

/** Two letters to search for: nearly all countries have the first in their names, nine have the other. */
const [COMMON, RARE] = ['a', 'j'];

/** Types a letter; the milliseconds until the page has drawn the results. */
const typeLetter = (page: Page, letter: string) =>
  page.evaluate(async letter => {
    const field = document.querySelector<HTMLInputElement>('input[aria-label="Search country..."]');
    // React remembers the value that is set on the element itself and ignores an input event
    // without a change. The setter of the prototype goes past that memory, so the event counts as
    // typing.
    const write = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set;
    // A frame's callback runs before the frame is painted; the timeout inside it lets the painting
    // happen first.
    const drawn = () => new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)));
    const type = async (text: string) => {
      write?.call(field, text);
      field?.dispatchEvent(new Event('input', { bubbles: true }));
      await drawn();
    };
    // Each letter starts from the empty field and the full list, and this step isn't timed.
    await type('');
    const start = performance.now();
    await type(letter);
    return performance.now() - start;
  }, letter);

/** The wizard compared with a page that only shows texts, a common letter with a rare one, and ten visits with one. */
export async function insurance(place: Place): Promise<Figure[]> {
  const start = () => phoneAtHome(place, `http://fenvik.localhost:${place.app.port}/`, 'Latest News');

  const wizards: number[] = [];
  const abouts: number[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    const page = await start();
    await press(page, 'Travel');
    await page.getByText('Click for travel plan').waitFor();
    await page.waitForTimeout(500);
    wizards.push(await pressUntil(page, 'button', 'Next Page', 'Popular Destinations'));
    // One step back for each page that was opened; the names only say which.
    for (const _ of ['wizard', 'product']) await page.evaluate('device.back()');
    await page.waitForTimeout(500);
    // Timed on the same page as the wizard, so both figures come from equally warm conditions in
    // each run.
    abouts.push(await openAbout(page));
    await page.context().close();
  }

  const page = await start();
  const visit = async () => {
    await page.evaluate("device.visit('TravelInfo')");
    await press(page, 'Brazil');
    await press(page, 'Next');
    await press(page, 'Next month');
    await page.evaluate('device.back()');
    await page.getByText('Popular Destinations').waitFor();
    await page.evaluate('device.back()');
    // Waits until the page is really gone, so that the claim form opens from the same place in
    // every visit.
    await page.getByText('Popular Destinations').waitFor({ state: 'detached' });
    await page.evaluate("device.visit('EClaimForm')");
    await page.getByLabel('Nomor Polis').fill('TR-1');
    await page.evaluate('device.back()');
    await page.waitForTimeout(800);
  };
  const left = await leavings(page, 'ten forms left', visit);

  await page.evaluate("device.visit('TravelInfo')");
  await page.getByLabel('Search country...').waitFor();
  const slow = await page.context().newCDPSession(page);
  // Makes the processor four times slower, so the work for a letter stands out more from the wait
  // for a frame.
  await slow.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const letters: Record<string, number[]> = { [COMMON]: [], [RARE]: [] };
  for (let run = 0; run < RUNS; run += 1) {
    // The two letters take turns within each run, so a slow spell of the machine hits both alike.
    for (const [letter, times] of Object.entries(letters)) times.push(await typeLetter(page, letter));
  }

  return [
    {
      name: 'the wizard of the travel insurance, beside the About page',
      value: median(wizards),
      floor: median(abouts),
      unit: 'ms',
      atMost: 1.5,
    },
    {
      name: 'a letter among 249 countries, beside one with nine',
      value: median(letters[COMMON] ?? []),
      floor: median(letters[RARE] ?? []),
      unit: 'ms',
      atMost: 1.5,
    },
    left,
  ];
}
