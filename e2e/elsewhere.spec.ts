/*
 * Checks that actions take effect only where the user started them, although the user moves on or
 * taps twice. One group of tests delays a reply, covers the page with `leadAway`, uncovers it with
 * `comeBack`, and looks at questions, sheets and forms. The other group taps at fixed points of
 * the screen, because the second tap has to hit whatever lies there by then. The pauses are part
 * of these tests: they decide whether a reply has arrived or whether two taps count as quick.
 */
import { expect, type Page, test } from './journey.ts';
import { goToPay, openBasket, openChat, press, signIn, webPage } from './steps.ts';

const FAMILY = 'Keluarga Besar Aminah';

async function menu(page: Page, entry: string) {
  await press(page, 'More');
  await page.getByRole('menuitem', { name: entry, exact: true }).click();
}

/** Opens a notification, which leads the user to another page. */
const leadAway = (page: Page) => page.evaluate(() => window.device?.push({ type: 'like', postId: '1' }, true));
/**
 * Presses the device's back key, which closes the page that `leadAway` opened and shows the one
 * under it again.
 */
const comeBack = (page: Page) => page.evaluate(() => window.device?.back());

test('a question stays with its group, names it, and is never answered in another', async ({
  page,
  address,
  control,
  log,
}) => {
  const emptied = async () => (await log()).filter(({ path }) => path.endsWith('cleanHistory'));
  await openChat(page, address(), '8110000111', FAMILY);
  // The question depends on this reply. The delay of 1.5 seconds leaves time to go to another chat
  // before the question can appear.
  await control('faults', { match: 'GET /api/v1/groups.roles', do: { delay: 1500 } });
  await menu(page, 'Clean History');
  await press(page, 'Back');
  await page.getByRole('button', { name: 'Budi Santoso' }).click();
  await expect(page.getByRole('textbox')).toBeVisible();
  // Longer than the delayed reply takes. Without this pause, the check for no question would pass
  // at once, before the question had a chance to turn up.
  await page.waitForTimeout(2000);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);

  await press(page, 'Back');
  await page.getByRole('button', { name: FAMILY }).click();
  await menu(page, 'Clean History');
  const question = page.getByRole('alertdialog');
  await expect(question.getByText(FAMILY)).toBeVisible();
  await leadAway(page);
  await expect(question).toHaveCount(0);
  await comeBack(page);
  await expect(question.getByText(FAMILY)).toBeVisible();
  // So far the question was only shown, hidden and shown again. Nothing may be emptied before
  // "Delete" is pressed.
  expect(await emptied()).toHaveLength(0);
  await press(page, 'Delete');
  await expect.poll(async () => (await emptied()).length).toBe(1);
});

test('the last owner who has gone elsewhere deletes no group', async ({ page, address, control, log }) => {
  await openChat(page, address(), '8110000111', FAMILY);
  // Refuses both attempts below, each after one second, which leaves time to go elsewhere before
  // the first refusal arrives.
  await control('faults', {
    match: 'POST /api/v1/groups.leave',
    do: { status: 400, reply: { success: false, errorType: 'error-you-are-last-owner' }, delay: 1000 },
    times: 2,
  });
  await menu(page, 'Leave Group');
  await press(page, 'Yes');
  await leadAway(page);
  // Away from the group, the user is only told that they are still in it. The second attempt stays
  // on the page, and there the refusal leads to the question about the only owner.
  await expect(page.getByText('You are still in this group')).toBeVisible();
  await press(page, 'OK');
  await comeBack(page);
  await menu(page, 'Leave Group');
  await press(page, 'Yes');
  await expect(page.getByText(`You are the only owner of “${FAMILY}”`)).toBeVisible();
  await press(page, 'Cancel');
  expect((await log()).filter(({ path }) => path.endsWith('.delete'))).toHaveLength(0);
});

test('a sheet waits under the page that covers its own, with what was typed in it', async ({ page, address }) => {
  await openChat(page, address(), '8110000111', FAMILY);
  await press(page, 'Attach');
  // The waiting has to start before the press, or the file chooser could open unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Gallery');
  await (await chooser).setFiles('sandbox/pictures/photos/market.webp');
  const words = page.getByRole('textbox', { name: 'Description' });
  await words.fill('Pasar pagi');
  await leadAway(page);
  await expect(words).toHaveCount(0);
  await comeBack(page);
  await expect(words).toHaveValue('Pasar pagi');
});

test('a post that arrives late leaves its writer where they write by then', async ({ page, address, control }) => {
  await page.goto(address());
  await signIn(page);
  await expect(page.getByRole('tab', { name: 'Home', exact: true, selected: true })).toBeVisible();
  await page.evaluate('device.visit("AddPost")');
  await press(page, 'Next');
  await press(page, 'Done');
  await press(page, 'Next');
  // Holds the post back for three seconds, so the writer is already on the feedback page when the
  // answer arrives.
  await control('faults', { match: 'POST /social/sharePost', do: { delay: 3000 } });
  await press(page, 'Share');
  await page.evaluate(() => window.device?.visit('Feedback'));
  const title = page.getByRole('textbox', { name: 'Title:' });
  await title.fill('Saran');
  await press(page, 'OK');
  // The title must survive the arrival of the post: the app may not replace or empty the page that
  // is in use by then.
  await expect(title).toHaveValue('Saran');
  await comeBack(page);
  // Going back may not lead into the form of the post that has been shared already.
  await expect(page.getByRole('button', { name: 'Share', exact: true })).toHaveCount(0);
  await expect(page.getByRole('tab', { name: 'Social' })).toBeVisible();
});

test('the second of two quick taps never reaches what the first one opened', async ({ page, address }) => {
  await openChat(page, address(), '8110000111', FAMILY);
  await menu(page, 'Members');
  const back = page.getByRole('button', { name: 'Back' }).last();
  const box = await back.boundingBox();
  if (!box) throw new Error('No way back');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  // Lets the page come to rest, so that the first tap counts as a tap of its own.
  await page.waitForTimeout(500);
  // Clicks at a point rather than on a locator, which would look for its button anew. The second
  // tap falls 120 ms later on what the first one uncovered; if it reached a way back there, the
  // chat would close and its heading would be gone.
  await page.mouse.click(x, y);
  await page.waitForTimeout(120);
  await page.mouse.click(x, y);
  await page.waitForTimeout(500);
  await expect(page.getByRole('heading', { name: FAMILY })).toBeVisible();
});

test('the second of two quick taps on a menu never reaches the page under it', async ({ page, address }) => {
  await openChat(page, address(), '8110000111', 'Budi Santoso');
  await page.getByRole('button', { name: /Kumpul jam 6/ }).click({ button: 'right' });
  const entry = page.getByRole('button', { name: 'Reply', exact: true });
  // A trial click does nothing but wait until the entry can be clicked and has stopped moving, so
  // the box measured next is its final one.
  await entry.click({ trial: true });
  const box = await entry.boundingBox();
  if (!box) throw new Error('Nothing can be chosen');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  // Dialogs are outside the app's own element. A link under the menu would open, and take the focus.
  await page.evaluate(() => {
    const link = Object.assign(document.createElement('a'), { href: '#opened', id: 'under' });
    // Covers the whole window, so a tap that gets through hits the link wherever the menu's entry
    // was.
    link.style.cssText = 'position: fixed; inset: 0';
    document.getElementById('root')?.append(link);
    link.addEventListener('click', () => document.body.setAttribute('data-hit', 'yes'));
  });
  // Gives three signs of a hit: the link's click listener ran, its address was opened, and it has
  // the focus.
  const isHit = async () => [
    await page.locator('body').getAttribute('data-hit'),
    await page.evaluate(() => [location.hash, document.activeElement?.id === 'under']),
  ];
  await page.mouse.click(x, y);
  await page.waitForTimeout(80);
  await page.mouse.click(x, y);
  await expect(entry).toHaveCount(0);
  expect(await isHit()).toEqual([null, ['', false]]);
  // Screen readers click without a touch.
  await page.evaluate(() => document.getElementById('under')?.click());
  // A click from a script runs the listener and opens the address, but doesn't move the focus.
  // That leaves the focus as the sign by which the last tap below can be told.
  expect(await isHit()).toEqual(['yes', ['#opened', false]]);
  // After this pause the tap is no longer a quick second one, so it must get through and give the
  // link the focus.
  await page.waitForTimeout(500);
  await page.mouse.click(x, y);
  expect(await isHit()).toEqual(['yes', ['#opened', true]]);
});

test('the second of two quick taps beside a sheet closes it and does no more', async ({ page, address }) => {
  await page.goto(address());
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('button', { name: 'Send to a chat' }).first().click();
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Send / })
    .first()
    .click({ trial: true });
  // Listens on the app's own element. Taps on the sheet or beside it don't pass through there, so
  // the mark is set only if a tap reaches the page underneath.
  await page.evaluate(() =>
    document.getElementById('root')?.addEventListener('click', () => document.body.setAttribute('data-hit', 'yes')),
  );
  await page.mouse.click(200, 20);
  await page.waitForTimeout(60);
  await page.mouse.click(200, 20);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.locator('body')).not.toHaveAttribute('data-hit', 'yes');
});

test('every quick tap on “+” counts, and the back key never reaches a payment under another page', async ({
  page,
  sandbox,
  address,
}) => {
  await openBasket(page, sandbox.url, address(), { 'Madu Hutan': 1 });
  const box = await page.getByRole('button', { name: '+', exact: true }).boundingBox();
  if (!box) throw new Error('Nothing can be added');
  // Here quick taps are all wanted. Starting with one piece, three taps 150 ms apart must make
  // four, and the total below is the one for four.
  for (let tap = 0; tap < 3; tap += 1) {
    await page.mouse.click(box.x + box.width / 2, box.y + box.height / 2);
    await page.waitForTimeout(150);
  }
  await expect(page.getByText('Rp. 340.000')).toBeVisible();

  await goToPay(page, 'Credit Card');
  await press(page, 'Continue');
  const card = webPage(page).getByRole('button', { name: 'Pay now' });
  await card.waitFor();
  await leadAway(page);
  await expect(page.getByText('This post is deleted')).toBeVisible();
  // The back key may close only the post. The payment under it neither ends nor asks whether it
  // should, and its button is still there.
  await comeBack(page);
  await expect(page.getByText('This post is deleted')).toHaveCount(0);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(card).toBeVisible();
});
