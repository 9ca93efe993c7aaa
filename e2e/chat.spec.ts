/*
 * Drives the chat in a browser and checks that messages survive trouble: refused or late requests,
 * a closed WebSocket, an ended session, a sign-out. Faults are set through `control` before the
 * action that should meet them, and the result is judged by what is visible or by the requests in
 * the sandbox's log. The helper `order` speaks to the server past the app, with login headers
 * taken from that same log, so a phone must have made a signed-in request before it is used.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { WebSocketRoute } from '@playwright/test';
import { expect, type Page, test } from './journey.ts';
import { atSignIn, attach, hideApp, openChat, openFromDrawer, press, signIn } from './steps.ts';

/** A message on the screen: the hidden room list contains the last one too. */
const message = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true });

/**
 * `fill` replaces whatever the field holds. The locator has no name and Playwright is strict, so
 * exactly one accessible text field may be on the page. It returns after the click, not after the
 * delivery: callers have to wait for the result themselves.
 */
async function write(page: Page, text: string) {
  await page.getByRole('textbox').fill(text);
  await press(page, 'Send');
}

test('two people write to each other', async ({ page: siti, browser, address }) => {
  // Two apps start side by side.
  test.slow();
  // A context of its own has separate cookies and storage, so the second user can be signed in
  // beside the first.
  const budi = await (await browser.newContext({ locale: 'en-US' })).newPage();
  await Promise.all([
    openChat(siti, address('novaren'), '8110000111', 'Budi Santoso'),
    openChat(budi, address('rasmol'), '8110000222', 'Siti Aminah'),
  ]);

  // The typing hint may be gone before it is seen, so typing and looking are retried together. Two
  // rounds leave "AssalAssal" in the field, which does no harm because `write` overwrites it.
  await expect(async () => {
    await siti.getByRole('textbox').pressSequentially('Assal');
    await expect(budi.getByText('is typing...')).toBeVisible({ timeout: 5000 });
  }).toPass();
  await write(siti, 'Assalamualaikum, Mas');
  await expect(message(budi, 'Assalamualaikum, Mas')).toBeVisible();
  // The pattern is tied to both ends of the name: the message must be one's own and end in the
  // mark "Read", which the sender can get because the other phone has the room open.
  await expect(siti.getByRole('button', { name: /^You, Assalamualaikum, Mas, .*Read$/ })).toBeVisible();
  await expect(siti.getByRole('textbox')).toBeFocused();

  await write(budi, 'Waalaikumsalam, Bu');
  await write(budi, 'Besok jadi?');
  await expect(message(siti, 'Waalaikumsalam, Bu')).toBeVisible();
  await expect(message(siti, 'Besok jadi?')).toBeVisible();

  // Budi leaves the room: messages that come now count as unread.
  await press(budi, 'Back');
  await write(siti, 'Jadi, insyaallah');
  // The 1 after the text is the unread count. Messages read in the open room before must not be
  // part of it.
  await expect(budi.getByRole('button', { name: 'Siti Aminah Jadi, insyaallah 1' })).toBeVisible();
});

/** Opens the thread of the answers to Budi's message about the ride. */
async function openThread(page: Page) {
  // The click goes to the quoted author inside the answer, not to the answer as a whole, since it
  // is the quotation that leads to the thread.
  const answer = page.getByRole('button', { name: /What about rain/ });
  await answer.getByText('Budi Santoso').click();
  await expect(page.getByRole('heading', { name: 'Reply Message' })).toBeVisible();
}

test('a message that the server refuses is sent again as the same one, in a thread too', async ({
  page,
  address,
  control,
  log,
}) => {
  await openChat(page, address(), '8110000111', 'Sunday Riders');
  // The first round runs in the room, the second in a thread opened from it, so both ways of
  // sending pass the same checks.
  for (const text of ['halo', 'ikut']) {
    if (text === 'ikut') await openThread(page);
    await control('faults', { match: 'POST /api/v1/chat.sendMessage', times: 3, do: { status: 500, reply: {} } });
    await write(page, text);
    // A locator is looked up anew at each use. So the same one can be clicked now and later be
    // expected to match nothing, once the mark "Not sent" is gone.
    const failed = page.getByRole('button', { name: new RegExp(`${text}.*Not sent`) });
    await failed.click();
    await press(page, 'Resend Message');
    await expect(failed).toHaveCount(0);
    // A count of exactly one shows that sending again reuses the entry on the screen instead of
    // adding another.
    await expect(message(page, text)).toHaveCount(1);
  }

  // The set folds equal request bodies into one. However often "halo" was tried, it leaves one
  // string, and "ikut" a second, hence two entries. A new `_id` on a later try would make a third,
  // and the comparison would fail.
  const sent = (await log()).filter(({ path }) => path === '/api/v1/chat.sendMessage');
  const id = expect.stringMatching(/"_id":"\w{17}"/);
  expect([...new Set(sent.map(({ body }) => JSON.stringify(body)))]).toEqual([id, id]);
});

test('a failed message that was deleted stays with nobody, though it arrives late', async ({
  page,
  address,
  control,
  log,
}) => {
  await openChat(page, address(), '8110000111', 'Budi Santoso');
  // The delay outlasts the app's patience: the message is shown as not sent, and can be deleted,
  // while its request is still on the way.
  await control('faults', { match: 'POST /api/v1/chat.sendMessage', do: { late: 12_000 } });
  await write(page, 'Salah kirim');
  await page.getByRole('button', { name: /Salah kirim.*Not sent/ }).click();
  await press(page, 'Delete Message');
  await expect(message(page, 'Salah kirim')).toHaveCount(0);
  // Counts the deletions that the server accepted. `Object(entry)` has the type `any`, which lets
  // `status` be read without a cast.
  const deleted = async () =>
    (await log()).filter(entry => entry.path === '/api/v1/chat.delete' && Object(entry).status === 200).length;
  // The deletion on the server can succeed only after the message has arrived, so the limit must
  // be well above the 12 seconds of delay.
  await expect.poll(deleted, { timeout: 40_000 }).toBeGreaterThan(0);
  // Checked a second time because the late arrival could have brought the message back to the
  // screen.
  await expect(message(page, 'Salah kirim')).toHaveCount(0);
});

test('messages that come while the line is down are there afterwards, and count as read', async ({
  page,
  address,
  control,
}) => {
  // Both handlers below read this flag at the moment of a request, so changing it cuts or restores
  // HTTP and WebSocket together. They are registered before the app opens, since a WebSocket that
  // exists already isn't routed.
  let isDown = false;
  const lines: WebSocketRoute[] = [];
  await page.route('**/api/v1/**', route => (isDown ? route.abort() : route.continue()));
  await page.routeWebSocket(/service\/chat/, line => {
    // While the line is down, a new attempt to connect is closed at once. Otherwise it is joined
    // to the server and kept, so that the test can close it later.
    if (isDown) return void line.close();
    line.connectToServer();
    lines.push(line);
  });
  await openChat(page, address(), '8110000111', 'Budi Santoso');
  await expect(message(page, 'Alhamdulillah. Salam untuk Ibu')).toBeVisible();

  // The flag comes first: if the sockets were closed before it, the app could reconnect at once
  // and get the message over the new line.
  isDown = true;
  for (const line of lines) await line.close();
  await control('chat', { from: '628110000222', to: '628110000111', msg: 'Sudah sampai?' });
  isDown = false;
  await expect(message(page, 'Sudah sampai?')).toBeVisible({ timeout: 20_000 });
  await press(page, 'Back');
  // The name has to end with the text itself. An unread count would follow it, as in "Sudah
  // sampai? 1", and break the match.
  await expect(page.getByRole('button', { name: /Budi Santoso Sudah sampai\?$/ })).toBeVisible();
});

test('a long room opens at its end and goes back as far as one scrolls', async ({ page, address }) => {
  const today = new Date().toLocaleDateString('en-US', { month: 'short', day: '2-digit', year: 'numeric' });
  await openChat(page, address(), '8110000111', 'Pengajian Al-Hikmah');
  await expect(page.getByText(today, { exact: true })).toBeVisible();
  // Wheel events go to whatever is under the pointer, so it must rest on the list before
  // scrolling.
  await page.mouse.move(200, 400);
  // Scrolls up one step and returns the age in days of the oldest date label in the page. Polling
  // it is therefore what moves the list. A label dated 15 days ago gives at least 15 and ends the
  // poll; without labels the leading 0 keeps `Math.max` from returning -Infinity.
  const daysBack = async () => {
    await page.mouse.wheel(0, -3000);
    const days = (await page.getByText(/^\w+ \d\d, 20\d\d$/).allInnerTexts()).map(day => Date.now() - Date.parse(day));
    return Math.max(0, ...days) / 86_400_000;
  };
  await expect.poll(daysBack, { intervals: [200], timeout: 30_000 }).toBeGreaterThan(14);
  await press(page, 'Newest messages');
  await expect(page.getByText(today, { exact: true })).toBeVisible();
});

test('a tapped notification opens its room, and the back key leaves it', async ({ page, address, log }) => {
  await page.goto(address());
  await signIn(page);
  await expect(page.getByRole('tab', { name: 'Social' })).toBeVisible();
  const rooms = async () => (await log()).findLast(({ path }) => path === '/api/v1/subscriptions.get');
  // Waits until the app has asked for its rooms, so the notification meets an app that is already
  // signed in and running.
  await expect.poll(rooms).toBeTruthy();
  await page.evaluate(() =>
    window.device?.push({ rid: 'unknown-room', roomType: 'd', userName: '628110000222', ProfileName: 'Budi' }, true),
  );
  await expect(page.getByRole('heading', { name: 'Budi' })).toBeVisible();
  await page.evaluate(() => window.device?.back());
  await expect(page.getByRole('heading', { name: 'Budi' })).toHaveCount(0);
});

test('without a realtime line the app asks for messages, and signs in once', async ({
  page,
  address,
  control,
  log,
}) => {
  // The handler closes the socket without joining it to the server, so the app gets no realtime
  // line during the whole test. It must be in place before the app opens one.
  await page.routeWebSocket(/service\/chat/, line => line.close());
  await openChat(page, address(), '8110000111', 'Budi Santoso');
  await write(page, 'Sudah sampai?');
  await expect(page.getByRole('button', { name: /Sent$/ })).toBeVisible();
  const reads = async () => (await log()).filter(({ path }) => path === '/api/v1/subscriptions.read').length;
  // The baseline is taken after the own message was sent. A higher number later means that the
  // incoming message was marked as read, even without a line.
  const before = await reads();
  await control('chat', { from: '628110000222', to: '628110000111', msg: 'Sudah, Bu' });
  await expect(message(page, 'Sudah, Bu')).toBeVisible();
  await expect.poll(reads).toBeGreaterThan(before);
  await press(page, 'Back');
  // The room has been left by now, so this message must count as unread and raise a notification.
  await control('chat', { from: '628110000222', to: '628110000111', msg: 'Nanti saya telepon' });
  await expect(page.getByRole('button', { name: /Budi Santoso Nanti saya telepon 1$/ })).toBeVisible();
  const told = await page.evaluate(() => window.device?.notifications().map(({ message }) => message));
  expect(told?.at(-1)).toBe('Budi Santoso: Nanti saya telepon');
  // Asking again and again must reuse the session: a login per round would show up here as further
  // entries.
  expect((await log()).filter(({ path }) => path === '/api/v1/login')).toHaveLength(1);
});

test('without a realtime line a new profile photo waits, and its user is told so', async ({ page, address }) => {
  await page.routeWebSocket(/service\/chat/, line => line.close());
  await page.goto(address());
  await signIn(page);
  await page.getByRole('button', { name: 'Menu', exact: true }).first().click();
  await press(page, 'Change Profile');
  await press(page, 'Change photo');
  // The wait starts before the click that opens the file chooser, because an event that fires
  // earlier would be missed.
  const dialog = page.waitForEvent('filechooser');
  await press(page, 'Choose from Album');
  await (await dialog).setFiles('sandbox/pictures/photos/market.webp');
  await press(page, 'Confirm');
  await expect(page.getByText(/Others see your new photo as soon as/)).toBeVisible();
  // Logging out is a second place where the waiting photo has to be named, as it would be lost
  // there.
  await openFromDrawer(page, 'Logout');
  await expect(page.getByText(/^Your new profile photo/)).toBeVisible();
});

/** Sends a request to the chat server with the login of the phone that asked last. */
async function order(sandbox: { url: string }, path: string, body: object = {}) {
  const log: { headers: Record<string, string> }[] = await (await fetch(`${sandbox.url}/sandbox/log`)).json();
  // Takes the newest request that carried a token, so with several phones it acts for the one that
  // asked last. If there is none, the headers are empty strings.
  const own = log.findLast(({ headers }) => headers['x-auth-token'])?.headers ?? {};
  const answer = await fetch(`${sandbox.url}/service/chat/api/v1/${path}`, {
    method: 'POST',
    headers: {
      'Content-Type': 'application/json',
      'X-Auth-Token': own['x-auth-token'] ?? '',
      'X-User-Id': own['x-user-id'] ?? '',
    },
    body: JSON.stringify(body),
  });
  // Fails here if the server refuses the order. Otherwise a test would go on waiting for the
  // effect of something that wasn't carried out.
  expect(await answer.json()).toMatchObject({ success: true });
}

test('when the server ends the session, the chat goes on under a new one', async ({
  page,
  sandbox,
  address,
  control,
}) => {
  await openChat(page, address(), '8110000111', 'Budi Santoso');
  await expect(message(page, 'Alhamdulillah. Salam untuk Ibu')).toBeVisible();
  // The logout uses the app's own token behind its back, so the app still believes in a session
  // that is gone. Here it must recover while receiving.
  await order(sandbox, 'logout');
  await control('chat', { from: '628110000222', to: '628110000111', msg: 'Sudah sampai?' });
  await expect(message(page, 'Sudah sampai?')).toBeVisible();
  // The new session is ended as well, so that this time it is the sending that meets the dead
  // token.
  await order(sandbox, 'logout');
  await write(page, 'Sudah');
  await expect(page.getByRole('button', { name: /Sent$/ })).toBeVisible();
});

test('when the server takes no login any more, the user is told, and what that loses', async ({
  page,
  sandbox,
  address,
  control,
}) => {
  await openChat(page, address(), '8110000111', 'Budi Santoso');
  await expect(message(page, 'Alhamdulillah. Salam untuk Ibu')).toBeVisible();
  // Keeps one message from being sent, so that there is something to lose.
  await control('faults', { match: 'POST /api/v1/chat.sendMessage', do: 'drop' });
  await write(page, 'Nanti saya kabari');
  const no = { status: 401, reply: { success: false, status: 'error' } };
  // Both refusals must stand before the logout below. Otherwise the app could sign in again, as in
  // the test before.
  for (const path of ['login', 'verifyAuthTokens']) await control('faults', { match: `POST /api/v1/${path}`, do: no });
  await order(sandbox, 'logout');
  const told = page.getByText('You have logged into another device. Re-login for this device.');
  await expect(told).toContainText(/Not sent yet\s+Chat messages and files: 1/);
});

test('users who are removed from an open group are told so', async ({ page, sandbox, address, log }) => {
  await openChat(page, address(), '8110000111', 'Sunday Riders');
  const read = async () => (await log()).findLast(({ path }) => path === '/api/v1/subscriptions.read')?.body;
  // The room's id is taken from the body of this request, so it must have been made first.
  await expect.poll(read).toBeTruthy();
  await openThread(page);
  await order(sandbox, 'groups.leave', { roomId: Object(await read()).rid });
  // The notice may be in the thread and in the room beneath it. Restricting it to visible elements
  // leaves the one on top, and after "Back" the one in the room.
  const told = page.getByText('You are no longer in this group.').and(page.locator(':visible'));
  await expect(told).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await press(page, 'Back');
  await expect(page.getByRole('heading', { name: 'Sunday Riders' })).toBeVisible();
  await expect(told).toBeVisible();
});

test('after the sign-out nothing of the chats is left in the browser', async ({
  playwright,
  address,
  control,
}, info) => {
  const { use } = info.project;
  const profile = info.outputPath('profile');
  // A persistent context keeps its profile in a folder that the test knows and can search. It
  // takes launch and context options in one object, hence the two spreads.
  const context = await playwright.chromium.launchPersistentContext(profile, { ...use, ...use.launchOptions });
  const [page = await context.newPage()] = context.pages();
  const secret = 'Rahasia Siti 4711';
  /** The browser may remove its files at any moment. */
  const read = (file: string) => {
    try {
      return readFileSync(file);
    } catch {
      // An empty buffer contains neither text, so a file that has vanished counts as not keeping
      // it.
      return Buffer.alloc(0);
    }
  };
  /** The browser's files that contain a text, in either of its encodings. */
  const keeps = (text: string) =>
    readdirSync(profile, { recursive: true, withFileTypes: true })
      .filter(entry => entry.isFile())
      .map(({ parentPath, name }) => join(parentPath, name))
      .filter(file => {
        const content = read(file);
        // The same letters differ on disk: "R" is the byte 52 in UTF-8, but 52 00 in UTF-16.
        // Looking for one form would overlook the other.
        return content.includes(text) || content.includes(text, 0, 'utf16le');
      });

  await openChat(page, address(), '8110000111', 'Budi Santoso');
  await write(page, secret);
  await expect(page.getByRole('button', { name: /Sent$/ })).toBeVisible();
  // Shows that the search can find the text at all. Without this, the empty results at the end
  // would prove nothing.
  expect(keeps(secret)).not.toEqual([]);
  const unsent = 'Rahasia dalam berkas';
  // With the chat server down the file can't leave, so its content stays in the browser as unsent
  // data.
  await control('faults', { match: 'chat', do: 'down' });
  await attach(page, 'Documents', { name: 'surat.txt', mimeType: 'text/plain', buffer: Buffer.from(unsent) });
  await press(page, 'YES');
  await expect(page.getByText('Error uploading surat.txt')).toBeVisible();
  expect(keeps(unsent)).not.toEqual([]);

  await press(page, 'Back');
  await page.getByRole('tab').first().click();
  // The drawer is opened before the banner comes, so "Logout" can be clicked while the banner is
  // still up.
  await page.getByRole('button', { name: 'Menu', exact: true }).first().click();
  await hideApp(page, true);
  await page.evaluate("device.push({ title: 'Budi', message: 'Rahasia di spanduk' })");
  await hideApp(page, false);
  const banner = page.getByText('Rahasia di spanduk');
  await banner.waitFor();
  const leave = () => page.getByRole('menuitem', { name: 'Logout' }).click();
  await leave();
  // The 1 is the file that failed. The text message was sent before and isn't counted.
  await expect(page.getByText(/^Chat messages and files: 1\s+If you log out now, this is lost\.$/)).toBeVisible();
  await press(page, 'Stay');
  await leave();
  await press(page, 'Log out');
  await atSignIn(page);
  // It must go at once: after a while the banner would disappear by itself.
  await expect(banner).toHaveCount(0, { timeout: 1000 });
  expect([...keeps(secret), ...keeps(unsent)]).toEqual([]);
  await context.close();
  // Searched again after closing, because a browser may still write data to its profile while it
  // shuts down.
  expect([...keeps(secret), ...keeps(unsent)]).toEqual([]);
});
