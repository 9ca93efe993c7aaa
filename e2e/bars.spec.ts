import { expect, type Page, test } from './journey.ts';
import { press, signIn, visit } from './steps.ts';

/** The height of the lower bar on a phone with three buttons. */
const LOWER_BAR = 48;

/** Gives the phone the system's bars over its apps. */
async function drawBars(page: Page) {
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 24, bottom: LOWER_BAR } });
}

/** Texts and buttons that are under the lower bar once all lists are at their ends. */
const underBar = (page: Page) =>
  page.evaluate(height => {
    for (const each of document.querySelectorAll('*')) each.scrollTop = each.scrollHeight;
    const found = new Set<string | null>();
    for (let x = 4; x < innerWidth; x += 8) {
      for (let y = innerHeight - height + 2; y < innerHeight; y += 8) {
        const there = document.elementFromPoint(x, y);
        const isPressed = there?.closest(
          'button, input, textarea, [role=button], [role=link], [role=tab], [role=menuitem]',
        );
        const hasText = Array.from(there?.childNodes ?? []).some(({ nodeType }) => nodeType === Node.TEXT_NODE);
        if (there && (isPressed || hasText)) found.add((isPressed ?? there).ariaLabel || there.textContent);
      }
    }
    return [...found];
  }, LOWER_BAR);

/** Pages of each kind, with the lowest thing on them. */
const pages: [name: string, params: object, lowest: (page: Page) => ReturnType<Page['getByRole']>][] = [
  // The page's background continues under the bar.
  ['PlayVideoScreen', { uri: '/service/files/none.mp4' }, page => page.getByRole('button', { name: 'Download' })],
  ['ListofBanks', {}, page => page.getByText('Bank Lainnya')],
  ['TakePhoto', {}, page => page.getByRole('button', { name: 'Gallery' })],
  ['Insurance', {}, page => page.getByRole('button', { name: 'Next Page' })],
];

test('nothing lies under the bars that the system draws over the app', async ({ page, address }) => {
  await drawBars(page);
  await page.goto(address('kelmar'));
  await page.getByRole('button', { name: 'Continue without logging in' }).waitFor();
  const found = { start: await underBar(page) };
  await signIn(page);
  const sheet = page.getByRole('dialog', { name: 'KELMAR Data Plan Special Offer' });
  await sheet.getByRole('button', { name: 'Close' }).click({ trial: true });
  Object.assign(found, { sheet: await underBar(page) });
  await press(page, 'Close');
  await expect(sheet).toHaveCount(0);
  Object.assign(found, { home: await underBar(page) });
  for (const [name, params, lowest] of pages) {
    await visit(page, name, params);
    await expect(lowest(page)).toBeVisible();
    Object.assign(found, { [name]: await underBar(page) });
    await page.evaluate('device.back()');
  }
  expect(Object.entries(found).filter(([, parts]) => parts.length > 0)).toEqual([]);
});
