/*
 * Looks for hurdles on the start page, the home, the main pages and the home of each edition,
 * using `hurdles`, which gives a list of faults for the page as it stands. The main pages are
 * visited in one signed-in session, and their faults are gathered by page and compared at the end,
 * so that one failure doesn't hide the others. Each edition's home gets a test of its own, as a
 * guest.
 */
import { editions } from '../src/config/editions.ts';
import { hurdles } from './hurdles.ts';
import { expect, type Page, test } from './journey.ts';
import { enterAsGuest, press, signIn, visit } from './steps.ts';

// Narrow phones have the least room for a finger.
test.use({ viewport: { width: 360, height: 780 } });

const tab = (name: string) => (page: Page) => page.getByRole('tab', { name, exact: true }).click();
/**
 * Gives back a function that still needs the page, so that the list below can be written before
 * any page exists.
 */
const opened =
  (name: string, params = {}) =>
  (page: Page) =>
    visit(page, name, params);

/** The way to each page, and a text that is there once the page is complete. */
const pages: [way: (page: Page) => Promise<unknown>, shown: string | RegExp][] = [
  [tab('Social'), /^View all/],
  [tab('Chats'), 'Budi Santoso'],
  [tab('TV'), /Alam Indonesia/],
  [tab('Wallet'), 'Info lainnya'],
  [tab('Marketplace'), 'SUPER DEAL'],
  [tab('News and health'), 'Kabar Masjid'],
  [tab('Dashboard'), 'Recovered'],
  [page => press(page, 'Menu'), 'Logout'],
  [opened('PrayerCalender'), 'Sunrise'],
  [opened('KavelaSetting'), 'Comment Notification'],
  [opened('Report'), 'Your Information'],
  [opened('MyListing'), 'Madu Hutan Sumbawa'],
  [opened('ProductsByCategory', { name: '', from: 'mall' }), /^Rp /],
  [opened('AboutUs'), 'Terms of Service'],
  [opened('SelectDate'), 'Sun'],
];

test('the main pages can be read, heard and pressed', async ({ page, address }) => {
  await page.goto(address());
  await page.getByRole('button', { name: 'Continue without logging in' }).waitFor();
  const found: Record<string, string[]> = { start: await hurdles(page) };
  await signIn(page);
  await page.getByText('Remaining Time').waitFor();
  found.home = await hurdles(page);
  // The ways are taken one after the other without going back, so each starts where the one before
  // it ended.
  for (const [way, shown] of pages) {
    await way(page);
    // Pages that are covered may still be in the document with the same text, so only visible
    // matches count.
    await page.getByText(shown).filter({ visible: true }).first().waitFor({ timeout: 20_000 });
    found[String(shown)] = await hurdles(page);
  }
  // Keeps only pages with faults, so a failure names each of them together with what was found.
  expect(Object.entries(found).filter(([, faults]) => faults.length > 0)).toEqual([]);
});

for (const { appName, variant } of Object.values(editions)) {
  test(`the home of ${appName} can be read, heard and pressed`, async ({ page, address }) => {
    await enterAsGuest(page, address(variant));
    await page.getByRole('button', { name: 'Menu', exact: true }).first().waitFor();
    expect(await hurdles(page)).toEqual([]);
  });
}
