/*
 * Checks the prayer times and their alarms as a guest: which sound rings, which place, month and
 * corrections the times are asked for. Alarms are read from window.device, where sounds reduces
 * them to the distinct sounds of one prayer, so an empty list means that it is silent. Requests
 * are read from the log. Both follow a tap with some delay, so most of these checks poll.
 */
import { expect, type Page, test } from './journey.ts';
import { enterAsGuest } from './steps.ts';

/**
 * Several buttons may match, which Playwright refuses for a click; last() settles on the final one
 * in the document.
 */
const back = (page: Page) => page.getByRole('button', { name: 'Back' }).last().click();
const openCalendar = (page: Page) => page.getByRole('button', { name: /^Imsak.*Isya/ }).click();

/** The sounds of a prayer's alarms. */
const sounds = (page: Page, prayer: string) =>
  page.evaluate(
    tag => [...new Set(window.device?.alarms().flatMap(alarm => (alarm.tag === tag ? alarm.sound : [])))],
    prayer,
  );

test('a prayer is silenced at once, and rings again with the recitation that was fetched for it', async ({
  page,
  address,
  log,
}) => {
  await enterAsGuest(page, address());
  await expect.poll(() => sounds(page, 'Fajr')).toEqual(['azan.mp3']);
  await openCalendar(page);
  await page.getByRole('button', { name: 'Subuh' }).last().click();
  await page.getByRole('radio', { name: 'Disable Notificaiton' }).click();
  // Checked before OK is pressed: silence takes effect with the choice itself.
  await expect.poll(() => sounds(page, 'Fajr')).toEqual([]);

  await page.getByRole('radio', { name: 'Azan (Pelloran)' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('radio', { name: 'Azan (Pelloran)' })).toBeChecked();
  await back(page);
  await back(page);
  // The sound is now a fetched file, so just the end of its path is fixed. The alarm is checked
  // after leaving both pages.
  await expect.poll(() => sounds(page, 'Fajr')).toEqual([expect.stringContaining('/novaren/pelloran.mp3')]);
  const fetched = (await log()).filter(({ path }) => path.endsWith('/pelloran.mp3'));
  // One entry also shows that the recitation was fetched a single time.
  expect(fetched.map(({ method }) => method)).toEqual(['POST']);
});

test('without notifications the home and its settings say that no azan rings, until they are allowed', async ({
  page,
  address,
}) => {
  await page.goto(address());
  // window.device belongs to a loaded page, so the address is opened once before the permission is
  // blocked, and the guest enters after that.
  await page.evaluate(() => Object.assign(window.device ?? {}, { permissions: { notifications: 'blocked' } }));
  await enterAsGuest(page, address());
  await page.getByRole('button', { name: 'notification off' }).click();
  await expect(page.getByRole('alert')).toContainText('No azan will ring');
  expect(await sounds(page, 'Fajr')).toEqual([]);
  await page.getByRole('button', { name: 'Phone settings' }).click();
  await page.getByRole('button', { name: 'Allow all' }).click();
  await expect(page.getByRole('alert')).toHaveCount(0);
  expect(await sounds(page, 'Fajr')).toEqual(['azan.mp3']);
});

test('a place picked by its name moves the prayer times', async ({ page, address, log }) => {
  await enterAsGuest(page, address());
  await page.getByRole('button', { name: /Jakarta/ }).click();
  await page.getByRole('searchbox').pressSequentially('Kota Bandung');
  await page.getByRole('button', { name: /^Coblong/ }).click();
  await expect(page.getByRole('button', { name: /^Coblong/ })).toBeVisible();
  // The log also holds requests for the earlier place, so the latest one counts. toMatchObject
  // leaves its other parameters open.
  await expect
    .poll(async () => (await log()).findLast(({ path }) => path === '/mosque/prayerTimings')?.query)
    .toMatchObject({ latitude: '-6.8915', longitude: '107.6107' });
});

test('the calendar goes on into the next year, and asks for each month once', async ({ page, address, log }) => {
  // Set before the app loads. Noon on the last day of December makes a single step forward cross
  // both the month and the year.
  await page.clock.setSystemTime(new Date('2026-12-31T12:05:30+07:00'));
  await enterAsGuest(page, address());
  await openCalendar(page);
  await expect(page.getByText('31 Dec 2026').last()).toBeVisible();
  await page.getByRole('button', { name: 'Next day' }).click();
  await expect(page.getByText('01 Jan 2027')).toBeVisible();
  // Back and forth over the border once more: both months are known by now, so the log must still
  // hold two requests, not four.
  await page.getByRole('button', { name: 'Previous day' }).click();
  await page.getByRole('button', { name: 'Next day' }).click();
  await expect(page.getByText('01 Jan 2027')).toBeVisible();
  const months = (await log()).filter(({ query }) => query.query === 'monthly');
  expect(months.map(({ query }) => /month=.*/.exec(query.params ?? '')?.[0])).toEqual([
    'month=12&year=2026',
    'month=1&year=2027',
  ]);
});

test('corrections by key and by finger reach the times', async ({ page, address, log }) => {
  await enterAsGuest(page, address());
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('menuitem', { name: 'Settings' }).click();
  await page.getByRole('switch', { name: 'Automatic Settings' }).click();
  await page.getByRole('button', { name: 'Manual Corrections' }).click();
  // The reset gives a known start of 0, so one press of the arrow key makes Imsak 1.
  await page.getByRole('button', { name: 'Reset Value' }).click();
  const imsak = page.getByRole('slider', { name: 'Imsak' });
  await imsak.focus();
  await page.keyboard.press('ArrowRight');
  const isya = page.getByRole('slider', { name: 'Isya' });
  await isya.scrollIntoViewIfNeeded();
  // The tap lands two pixels inside the right edge, at half height, which sets the slider to its
  // highest value, 60.
  const { width = 0, height = 0 } = (await isya.boundingBox()) ?? {};
  await isya.tap({ position: { x: width - 2, y: height / 2 } });
  await expect(isya).toHaveValue('60');
  await back(page);
  await back(page);
  // Imsak's 1 is the first of the nine numbers and Isya's 60 the eighth; the zeros show that no
  // other time was moved.
  await expect
    .poll(async () => (await log()).findLast(({ path }) => path === '/mosque/prayerTimings')?.query.params)
    .toContain('tune=1,0,0,0,0,0,0,60,0');
});
