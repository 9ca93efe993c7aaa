/*
 * Measures what twenty added photos cost the listing form, in the time to draw a typed character
 * and in the browser's memory while the photos go in. Each value is returned with a floor taken in
 * the same page: typing is first timed in another form, before any photo, and memory is first
 * watched while a single photo is added. The order counts, because the last typing run needs the
 * photos that the memory runs have left in the form.
 */
import { existsSync, mkdtempSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page } from '@playwright/test';
import sharp from 'sharp';
import { press, signIn, visit } from '../e2e/steps.ts';
import { type Figure, median } from './figures.ts';
import type { Place } from './place.ts';

const LETTERS = 25;
const PHOTOS = 20;

/** The time from a key to its letter on the screen, with a processor that is four times slower. */
async function typing(page: Page, label: string): Promise<number> {
  const slow = await page.context().newCDPSession(page);
  const field = page.getByRole('textbox', { name: label, exact: true });
  await field.focus();
  // A frame callback runs before its frame is painted, so a message sent from there, handled as a
  // later task, ends the time closer to the painting. Event times and performance.now() count from
  // the same origin, so they can be subtracted. `drawn` is made a global because a separate
  // evaluate reads it afterwards.
  await page.evaluate(`
    drawn = [];
    addEventListener('keydown', ({ timeStamp }) => requestAnimationFrame(() => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => drawn.push(performance.now() - timeStamp);
      port2.postMessage('');
    }), true);
  `);
  await slow.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // The delay lies between pressing and releasing the key, so two letters are at least 60 ms apart
  // and seldom share a frame.
  for (let letter = 0; letter < LETTERS; letter += 1) await field.press('5', { delay: 60 });
  await slow.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const times: number[] = await page.evaluate('drawn');
  return median(times);
}

/** The memory of the browser's processes, in MB. */
async function held(browser: Browser): Promise<number> {
  const session = await browser.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  await session.detach();
  const sizes = processInfo.map(({ id }) => {
    const status = `/proc/${id}/status`;
    // The kernel gives RssAnon in kB, so 204800 becomes 200. File-backed memory isn't in it, which
    // keeps code shared by several processes from being counted for each. A process that has
    // ended, or has no such line, counts as 0.
    return existsSync(status) ? Number(/RssAnon:\s+(\d+)/.exec(readFileSync(status, 'utf8'))?.[1] ?? 0) / 1024 : 0;
  });
  return sizes.reduce((sum, size) => sum + size, 0);
}

/** The most memory in use while some work ran. */
async function mostHeld(browser: Browser, work: () => Promise<unknown>): Promise<number> {
  let most = 0;
  let isOver = false;
  const watching = (async () => {
    // Samples follow one another without a pause, and the work goes on during each await. A peak
    // between two samples is missed.
    while (!isOver) most = Math.max(most, await held(browser));
  })();
  await work();
  // The sample under way still counts, as the loop is awaited before the result is read.
  isOver = true;
  await watching;
  return most;
}

/** The form for listings: its fields, and the photos that are added. */
export async function selling({ app, browser, newPage }: Place): Promise<Figure[]> {
  const page = await newPage();
  await page.goto(`http://novaren.localhost:${app.port}/`);
  await signIn(page);
  await page.getByText('Remaining Time').waitFor();

  // A file on the disk, as large as a phone's photo: passed in another way, it would stay in the page's memory.
  const photo = join(mkdtempSync(join(tmpdir(), 'kavela-')), 'photo.jpg');
  const noise = { type: 'gaussian', mean: 128, sigma: 90 } as const;
  // Noise compresses badly, which keeps the file large; the blur softens that. Decoded at 4 bytes
  // per pixel, 4000 × 3000 pixels take 48 MB.
  await sharp({ create: { width: 4000, height: 3000, channels: 3, noise, background: '#888' } })
    .blur(2)
    .jpeg({ quality: 80 })
    .toFile(photo);
  const add = async (place: number) => {
    await press(page, 'Add a photo');
    // The wait starts before the press that opens the chooser, or the event could pass unseen.
    const dialog = page.waitForEvent('filechooser');
    await press(page, 'Gallery');
    await (await dialog).setFiles(photo);
    await press(page, 'Next');
    // The numbered button shows that this photo is in the form, so the work of taking it over
    // falls within the measured time.
    await page.getByRole('button', { name: `Remove Photo ${place}`, exact: true }).waitFor();
  };

  await visit(page, 'MakeOffer', { item: { _id: 'x', title: 'Lamp' } });
  const alone = await typing(page, 'Make Offer');
  await page.goBack();
  await visit(page, 'ListingDetails');
  const one = await mostHeld(browser, () => add(1));
  // The first photo stays in the form, so these 19 bring it to 20.
  const all = await mostHeld(browser, async () => {
    for (let place = 2; place <= PHOTOS; place += 1) await add(place);
  });
  const full = await typing(page, 'Price');
  return [
    {
      name: `a letter in the listing form with ${PHOTOS} photos, beside a lone field`,
      value: full,
      floor: alone,
      unit: 'ms',
      atMost: 1.5,
    },
    {
      name: `most memory while ${PHOTOS} photos are taken over, beside one`,
      value: all,
      floor: one,
      unit: 'MB',
      atMost: 2,
    },
  ];
}
