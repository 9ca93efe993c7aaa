/*
 * Checks how sheets and dialogs behave under a finger, a keyboard and a small screen. Touches and
 * slowed animations go through Chromium's DevTools protocol, which gives the tests hold of moments
 * that are otherwise too short, such as a sheet that is still closing. Positions and focus are
 * compared before and after such a moment to see whether the user's place was kept.
 */
import { expect, type Page, test } from './journey.ts';
import { press, signIn, visit } from './steps.ts';

/** Moves a finger down by this distance, in small steps, and leaves it on the screen until it is lifted. */
async function pullDown(page: Page, from: { x: number; y: number }, distance: number) {
  // The finger stays down after the function returns, so the caller can measure or wait before it
  // calls the returned function to lift it. For a distance of 100 there are ten moves of 10
  // pixels. The end of a touch is sent with an empty list of points, as the protocol demands.
  const screen = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: from.x, y }] });
  await touch('touchStart', from.y);
  for (let moved = 10; moved <= distance; moved += 10) await touch('touchMove', from.y + moved);
  return () => touch('touchEnd');
}

test('a sheet follows the finger, and closes when it is pulled down', async ({ page, address }) => {
  await page.goto(address('kelmar'));
  await signIn(page);
  const sheet = page.getByRole('dialog', { name: 'KELMAR Data Plan Special Offer' });
  const button = sheet.getByRole('button', { name: 'Close' });
  // The close button moves with its sheet, so its upper edge stands for the sheet's position.
  const top = async () => (await button.boundingBox())?.y ?? 0;
  // Waits until the sheet stands still.
  await button.click({ trial: true });
  const start = await top();

  const lift = await pullDown(page, { x: 200, y: start + 20 }, 100);
  // The sheet has to be about 100 pixels lower, with less than 10 to spare, while the finger is
  // still down.
  await expect.poll(async () => Math.abs((await top()) - start - 100)).toBeLessThan(10);
  // A finger that rests before it is lifted doesn't close the sheet.
  await page.waitForTimeout(150);
  await lift();
  await expect.poll(top).toBe(start);

  const liftAgain = await pullDown(page, { x: 200, y: start + 20 }, 400);
  // Lifted at once and after 400 pixels, in contrast to the short pull that rested above.
  await liftAgain();
  await expect(sheet).toHaveCount(0);
});

test('the focus goes on with the user: to a field while a dialog still closes, into one that opens again, and back', async ({
  page,
  address,
}) => {
  const slow = await page.context().newCDPSession(page);
  await slow.send('Animation.enable');
  // Animations run at a fifth of their speed, so a dialog takes five times as long to close.
  await slow.send('Animation.setPlaybackRate', { playbackRate: 0.2 });
  // Spreads the text over about two seconds: the 11 characters of Cokelat tua come some 180 ms
  // apart. If the closing dialog took the focus back, the later characters would be missing from
  // the field.
  const type = async (label: string, text: string) => {
    const field = page.getByLabel(label, { exact: true });
    await field.click();
    // Typing takes longer than the dialog is visible.
    await page.keyboard.type(text, { delay: 2000 / text.length });
    await expect(field).toHaveValue(text);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  };
  await page.goto(address());
  await page.getByRole('button', { name: /^Country:/ }).click();
  await page.getByRole('radio', { name: 'Indonesia: +62' }).click();
  await type('Phone no.', '8110000111');
  await signIn(page);
  await page.getByRole('button', { name: 'Menu', exact: true }).first().waitFor();

  await visit(page, 'ListingDetails');
  const close = page.getByRole('dialog').getByRole('button', { name: 'Close' });
  const size = page.getByRole('button', { name: /^Size/ });
  await size.click();
  await close.click();
  await type('Color', 'Cokelat tua');
  await size.click();
  await close.click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Nothing else was touched this time, so the focus returns to the button that opened the sheet.
  await expect(size).toBeFocused();

  await size.click();
  await close.click();
  // The sheet is still closing.
  await size.click();
  await expect(page.getByRole('dialog').locator(':focus')).toHaveCount(1);
  await page.getByRole('radio', { name: 'XL', exact: true }).focus();
  await page.keyboard.press('Space');
  await page.keyboard.press('Escape');
  // The choice has changed the button's name, yet it has to get the focus back.
  await expect(page.getByRole('button', { name: 'Size: XL' })).toBeFocused();

  await press(page, 'Close');
  await page.getByRole('tab', { name: 'Social' }).click();
  const comment = page.getByRole('button', { name: /^Add a comment/ }).first();
  await comment.click();
  const field = page.getByRole('textbox', { name: /^Add a comment/ });
  await expect(field).toBeFocused();
  await page.keyboard.type('Semoga');
  await page.keyboard.press('Escape');
  // It is still on its way down.
  await comment.click();
  await expect(field).toBeFocused();
  await page.keyboard.type(' sukses');
  // The second part is typed after the sheet was closed and opened again, so the draft must have
  // been kept, with the cursor at its end.
  await expect(field).toHaveValue('Semoga sukses');
  await page.keyboard.press('Escape');
  await expect(comment).toBeFocused();
  await page.getByRole('button', { name: '🔥' }).first().click();
  // Typed without a click into the field: the emoji's button has to leave the focus there, behind
  // the emoji.
  await page.keyboard.type('!');
  await expect(field).toHaveValue('Semoga sukses🔥!');
});

test('a long message scrolls on a small phone, and its button stays in sight', async ({ page, address, control }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(address());
  await signIn(page);
  await page.getByRole('tab', { name: 'Wallet', exact: true }).waitFor();
  // Some 4,100 characters, far more than a screen of 360 by 640 can show.
  const responsemsg = 'This number can be tried again tomorrow. '.repeat(100);
  await control('faults', { match: 'POST /wallet/utilityInquiry', do: { reply: { responsecode: '44', responsemsg } } });
  await visit(page, 'PLN');
  await page.getByLabel('Customer No').fill('531200012345');
  await press(page, 'Next');

  const said = page.getByRole('alertdialog');
  // The whole button has to be visible without scrolling. This is checked before the press, which
  // would scroll the button into view by itself.
  await expect(said.getByRole('button', { name: 'OK' })).toBeInViewport({ ratio: 1 });
  await press(page, 'OK');
  await expect(said).toHaveCount(0);
});
