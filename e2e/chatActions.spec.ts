/*
 * Checks what users do to messages, files and groups while requests are doubled, lost, delayed or
 * refused. Faults are set through `control` ahead of the action they should hit, then the screens
 * of one or two phones are compared with the expected end state. Messages are found by their
 * accessible names, which also carry their state, such as "pizza 1" or "Pinned". The upload tests
 * first read the room's id from the log, because it is part of the path that the fault must match.
 */
import { expect, type Page, test } from './journey.ts';
import { attach, openChat, press } from './steps.ts';

/** A message, by the beginning of its text for screen readers. */
const said = (page: Page, name: RegExp) => page.getByRole('button', { name });

/** Opens the menu of a message, as the right mouse button does. */
async function choose(page: Page, name: RegExp, action: string) {
  // A click needs exactly one match, so the pattern must fit a single message. It may leave the
  // end open: /Salam untuk Ibu/ still fits after a reaction or a pin was added to the name.
  await said(page, name).click({ button: 'right' });
  await press(page, action);
}

/** Makes the line repeat the next request to each of these calls. A copy could be refused, or undo the first. */
async function repeat(control: (what: 'faults', body: unknown) => Promise<void>, ...calls: string[]) {
  // Each fault waits for its own call and is used up by it, so several can be set in advance for
  // steps that come later.
  for (const call of calls) await control('faults', { match: `POST /api/v1/${call}`, times: 1, do: 'twice' });
}

test('pins, reactions and deletions show on both phones at once', async ({ page: siti, browser, address, control }) => {
  test.slow();
  const budi = await (await browser.newContext({ locale: 'en-US' })).newPage();
  await Promise.all([
    openChat(siti, address(), '8110000111', 'Budi Santoso'),
    openChat(budi, address(), '8110000222', 'Siti Aminah'),
  ]);
  const greeting = /Salam untuk Ibu/;

  // Holding a finger on a message opens the sheet.
  await expect(async () => {
    // The delay holds the button down for a second, which makes the click a long press. If the
    // sheet doesn't open in time, the whole press is repeated.
    await said(budi, greeting).click({ delay: 1000 });
    await expect(budi.getByRole('button', { name: 'Add Reaction' })).toBeVisible({ timeout: 2000 });
  }).toPass();
  await press(budi, 'Add Reaction');
  await repeat(control, 'chat.react', 'chat.pinMessage', 'chat.delete');
  await budi.getByRole('tab', { name: 'Food' }).click();
  await press(budi, 'pizza');
  // The request for the reaction goes out twice. If the copy acted as a second tap, it would take
  // the reaction away again; one pizza must remain.
  await expect(said(siti, /Salam untuk Ibu.*pizza 1/)).toBeVisible();

  await choose(siti, greeting, 'Pin message');
  await expect(said(budi, /Salam untuk Ibu.*Pinned/)).toBeVisible();
  // The pinned message replaces what this phone knew about it, and the reaction must not get lost
  // in that.
  await expect(said(siti, /Salam untuk Ibu.*pizza 1/)).toBeVisible();
  await choose(siti, greeting, 'Delete message');
  await expect(said(siti, greeting)).toHaveCount(0);
  await expect(said(budi, greeting)).toHaveCount(0);

  // The greeting is deleted by now, so another message serves to open the menu. The block concerns
  // the room, not the message.
  await choose(siti, /Kumpul jam 6/, 'Block user');
  await expect(siti.getByText('This room is blocked')).toBeVisible();
  await expect(budi.getByText('This room is blocked')).toBeVisible();
  await press(siti, 'Back');
  // Opening the room afresh shows that the block belongs to the room and not just to the screen
  // that was open.
  await siti.getByRole('button', { name: 'Budi Santoso' }).click();
  await expect(siti.getByText('This room is blocked')).toBeVisible();
  await choose(siti, /Kumpul jam 6/, 'Unblock user');
  await expect(siti.getByRole('textbox')).toBeVisible();
});

test('a refused reaction goes again, and a block without a line is told', async ({ page, address, control }) => {
  await openChat(page, address(), '8110000111', 'Maya Anggraini');
  // The refusal is held back for half a second. This leaves time to see the reaction that the app
  // shows in advance, before the answer makes it disappear.
  await control('faults', {
    match: 'POST /api/v1/chat.react',
    do: { status: 400, reply: { success: false }, delay: 500 },
  });
  const last = /book a table/;
  await choose(page, last, 'Add Reaction');
  await press(page, 'smiley');
  await expect(said(page, /book a table.*smiley 1/)).toBeVisible();
  await expect(page.getByText('This isn’t allowed here.')).toBeVisible();
  await expect(said(page, /book a table.*smiley/)).toHaveCount(0);

  await control('faults', { match: 'chat', do: 'down' });
  await choose(page, last, 'Block user');
  await expect(page.getByText('No answer came. Please check your connection and try again.')).toBeVisible();
  // A block that got no answer must not look like one that worked: the text field stays.
  await expect(page.getByRole('textbox')).toBeVisible();
});

test('a photo whose answer is lost stands there once', async ({ page, address, control, log }) => {
  await openChat(page, address(), '8110000111', 'Budi Santoso');
  const read = async () => (await log()).findLast(({ path }) => path === '/api/v1/subscriptions.read')?.body;
  await expect.poll(read).toBeTruthy();
  // `Object()` lets `rid` be read from a body of unknown type. The poll above ensures that there
  // is such a request; otherwise the path would end in "undefined" and match no upload.
  const upload = `/api/v1/rooms.upload/${Object(await read()).rid}`;

  await control('faults', { match: `POST ${upload}`, times: 1, do: 'lose' });
  await attach(page, 'Gallery', 'sandbox/pictures/photos/market.webp');
  await page.getByRole('textbox', { name: 'Add Description' }).fill('Pesanan Bu Rina');
  await press(page, 'Okay');
  await expect(said(page, /^You, Photo, .*Pesanan Bu Rina/)).toBeVisible();
  // The placeholder must go too: the app has to recognise the photo in the room as the one whose
  // answer it missed.
  await expect(page.getByText(/loading market/)).toHaveCount(0);

  // A file that couldn't be sent is still there after a restart.
  await control('faults', { match: `POST ${upload}`, times: 1, do: 'drop' });
  await attach(page, 'Documents', 'sandbox/pictures/photos/harbour.webp');
  await expect(page.getByText('Send harbour.webp to Budi Santoso?')).toBeVisible();
  await press(page, 'YES');
  await expect(page.getByText('Checking whether harbour.webp has arrived')).toBeVisible();
  // The reload throws away what the page holds in memory, so "Send again" can work only with a
  // file that was stored.
  await page.reload();
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('tab', { name: 'Chats' }).click();
  await page.getByRole('button', { name: 'Budi Santoso' }).click();
  await press(page, 'Send again');
  // Two photos are sent here, so the count of three includes one that was in the room before.
  await expect(said(page, /^You, Photo/)).toHaveCount(3);
  await expect(page.getByText(/loading harbour/)).toHaveCount(0);
  // One request for the first photo and two for the second, dropped and then sent again, make
  // three. A fourth would mean that the lost answer led to another upload.
  expect((await log()).filter(({ path }) => path === upload)).toHaveLength(3);
});

test('recordings of one name are there once each, and what is cancelled isn’t', async ({
  page,
  address,
  control,
  log,
}) => {
  test.slow();
  await openChat(page, address(), '8110000111', 'Keluarga Besar Aminah');
  const read = async () => (await log()).findLast(({ path }) => path === '/api/v1/subscriptions.read')?.body;
  await expect.poll(read).toBeTruthy();
  const upload = `POST /api/v1/rooms.upload/${Object(await read()).rid}`;
  // Sends a file with the same name and content each time, so neither can tell one recording from
  // another. The fault applies to one upload and must be used up before the next call sets
  // another.
  const record = async (fate: unknown) => {
    await control('faults', { match: upload, times: 1, do: fate });
    await attach(page, 'Documents', { name: 'rekaman.m4a', mimeType: 'audio/mp4', buffer: Buffer.from('halo') });
    await press(page, 'YES');
  };
  const there = page.getByRole('button', { name: /^You, .*rekaman/ });

  // The second of these arrives after it was sent again.
  await record('twice');
  await expect(there).toHaveCount(1);
  await record({ late: 12_000 });
  // Chromium may have repeated the request by itself: then there is no button.
  const again = page.getByRole('button', { name: 'Send again', exact: true });
  // The `catch` turns a button that doesn't appear within 10 seconds into a normal outcome instead
  // of a failed test.
  await again.click({ timeout: 10_000 }).catch(() => undefined);
  // Otherwise the next fault could hit this one.
  await expect(there).toHaveCount(2);
  await record('lose');
  await expect(there).toHaveCount(3);
  // The app must have settled the earlier uploads before the next one starts, or "Cancel upload"
  // could match more than one.
  await expect(page.getByText(/Checking whether|Uploading/)).toHaveCount(0);

  // The server has the whole file, but the phone doesn't know it yet.
  await record({ delay: 60_000 });
  await expect(there).toHaveCount(4);
  await press(page, 'Cancel upload');
  await expect(page.getByRole('button', { name: 'Cancel upload' })).toHaveCount(0);
  // After the restart just the stored data is left, and the cancelled recording must not come back
  // from it.
  await page.reload();
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('tab', { name: 'Chats' }).click();
  await page.getByRole('button', { name: /^Keluarga Besar Aminah/ }).click();
  // One had two copies, one came late, and one was cancelled. The app may ask twice for the same message.
  const takenBack = async () => {
    const orders = (await log()).filter(({ path }) => path === '/api/v1/chat.delete');
    // Counts different messages, not requests, so a deletion that is asked for twice still counts
    // as one.
    return new Set(orders.map(({ body }) => Object(body).msgId)).size;
  };
  await expect.poll(takenBack).toBe(3);
  // Four recordings were made and one was cancelled, so three remain, each of them once.
  await expect(there).toHaveCount(3);
});

test('a group is run by its owner, and left, though answers are lost', async ({
  page: siti,
  browser,
  address,
  control,
}) => {
  test.slow();
  const putri = await (await browser.newContext({ locale: 'en-US' })).newPage();
  await Promise.all([
    openChat(siti, address(), '8110000111', 'Keluarga Besar Aminah'),
    openChat(putri, address(), '8125550103', 'Keluarga Besar Aminah'),
  ]);
  const menu = async (page: Page, entry: string) => {
    await press(page, 'More');
    // The exact name keeps an entry from matching a longer one that contains the same words.
    await page.getByRole('menuitem', { name: entry, exact: true }).click();
  };

  // The member without rights tries first, while the group still has its old name. Each refusal
  // must be closed before the menu can be used again.
  await menu(putri, 'Clean History');
  await expect(putri.getByText('Only admin has permission')).toBeVisible();
  await press(putri, 'Okay');
  await menu(putri, 'Change Name Group');
  await expect(putri.getByText('You are not an admin')).toBeVisible();
  await press(putri, 'OK');

  // The line breaks, but the new name arrives.
  await control('faults', { match: 'POST /api/v1/groups.rename', times: 1, do: { late: 2000 } });
  await menu(siti, 'Change Name Group');
  await siti.getByRole('textbox', { name: 'Change Group Name' }).fill('Keluarga Aminah');
  await press(siti, 'Change Group Name');
  for (const page of [siti, putri]) await expect(page.getByRole('heading', { name: 'Keluarga Aminah' })).toBeVisible();

  // One fault for each of the next three steps: the icon, the history and the new admin. The
  // doubled requests must lead to the same result as single ones.
  await repeat(control, 'setRoomAvatar', 'rooms.cleanHistory', 'groups.addOwner');
  const icon = (page: Page) => page.getByRole('banner').locator('img').getAttribute('src');
  const before = await icon(putri);
  await menu(siti, 'Change Icon Group');
  const dialog = siti.waitForEvent('filechooser');
  await press(siti, 'Gallery');
  await (await dialog).setFiles('sandbox/pictures/photos/market.webp');
  await expect.poll(() => icon(putri)).not.toBe(before);
  // The picture changes on the two phones at different moments, so both addresses are read again
  // in every round until they agree.
  await expect.poll(async () => (await icon(siti)) === (await icon(putri))).toBe(true);

  await menu(siti, 'Clean History');
  await press(siti, 'Delete');
  for (const page of [siti, putri]) await expect(said(page, /Arisan bulan ini/)).toHaveCount(0);

  await menu(siti, 'Members');
  await siti.getByRole('button', { name: 'Hendra' }).click();
  await press(siti, 'Add Admin');
  await expect(siti.getByText('Hendra Wijaya is admin now').filter({ visible: true })).toBeVisible();

  // Another member was made admin just before, so the group still has one when its owner leaves.
  // One request is doubled and one answer is lost, and both people must end up in the list without
  // the group. `as const` keeps the pairs as tuples, so `page` and `fate` have their own types.
  for (const [page, fate] of [
    [siti, 'twice'],
    [putri, 'lose'],
  ] as const) {
    await control('faults', { match: 'POST /api/v1/groups.leave', times: 1, do: fate });
    await menu(page, 'Leave Group');
    await press(page, 'Yes');
    await expect(page.getByRole('tab', { name: 'Chats' })).toBeVisible();
    await expect(page.getByRole('button', { name: /^Keluarga Aminah/ })).toHaveCount(0);
  }
});
