/*
 * Follows posts, groups and greetings through the chat while requests get lost, the line breaks or
 * the phone's storage is full. The tests cause the trouble on either side of the app: `control`
 * sets faults in the sandbox, while routes and patched browser functions work within the page.
 * Most of the order in a test comes from this: a route has to be in place before its request is
 * made, and the chats have to be known before the line goes down. The group test runs two
 * signed-in users side by side and checks on one phone what the other has done.
 */
import type { Route } from '@playwright/test';
import { expect, type Page, test } from './journey.ts';
import { deliver, press, signIn } from './steps.ts';

test('a shared post stands in the chat once, though its answer was lost', async ({ page, address }) => {
  await page.goto(address());
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  // Lets the request through to the server first and aborts the route afterwards, so the message
  // exists although the page sees a failure. Because the route is used once, a repeated request
  // gets its real answer.
  const loseAnswer = async (route: Route) => {
    await deliver(route);
    await route.abort();
  };
  await page.route('**/chat.sendMessage', loseAnswer, { times: 1 });
  await page.getByRole('button', { name: 'Send to a chat' }).first().click();
  // The room is called Sunday Riders, so it is found only if the search ignores case.
  await page.getByRole('textbox', { name: 'Search' }).fill('RIDERS');
  await press(page, 'Send Sunday Riders');
  await expect(page.getByText('Your post was shared successfully')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByRole('textbox', { name: 'Search' })).toHaveCount(0);

  await page.getByRole('tab', { name: 'Chats' }).click();
  await page.getByRole('button', { name: /^Sunday Riders Siti Aminah sent an attachment$/ }).click();
  const card = page.getByRole('button', { name: /^You, photo, .*Sent$/i });
  // A repeat that the server took for a new message would leave two cards here.
  await expect(card).toHaveCount(1);
  await card.click();
  await expect(page.getByText('Post', { exact: true })).toBeVisible();
});

test('without a line a post can still be shared to the chats that are known; a full phone says so', async ({
  page,
  address,
  control,
}) => {
  await page.goto(address());
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('tab', { name: 'Chats' }).click();
  // The room must have been listed once before the chat goes down, since after the reload the
  // phone can only know it from its own storage.
  await page.getByRole('button', { name: /^Sunday Riders/ }).waitFor();
  await control('faults', { match: 'chat', do: 'down' });
  await page.reload();
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('button', { name: 'Send to a chat' }).first().click();
  const send = page.getByRole('button', { name: 'Send Sunday Riders' });
  await expect(send).toBeVisible();
  // The patch holds for the current document, so it has to come after the reload, which would
  // bring the real `put` back. From here on, storing a record fails as it does on a full phone.
  await page.evaluate(() => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('No room is left', 'QuotaExceededError');
    };
  });
  await send.click();
  await expect(page.getByText(/^Nothing was sent: this phone couldn’t store it/)).toBeVisible();
});

test('users who sign in while the chats are out of reach are told so, and get them later', async ({
  page,
  address,
  control,
}) => {
  // Without `times` the fault stays until the reset below, so a repeated login fails as well.
  await control('faults', { match: 'POST /api/v1/login', do: 'drop' });
  await page.goto(address());
  await signIn(page);
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('tab', { name: 'Chats' }).click();
  await expect(page.getByText(/^This couldn’t be loaded/)).toBeVisible();
  await control('reset');
  await press(page, 'Try again');
  await expect(page.getByRole('button', { name: /^Sunday Riders/ })).toBeVisible({ timeout: 5000 });
});

/** Expects a system line in the room; the room list behind it shows it too. */
const happened = (page: Page, text: string) => expect(page.getByText(text).filter({ visible: true })).toBeVisible();

const person = (givenName: string, number: string) => ({
  givenName,
  familyName: '',
  phoneNumbers: [{ label: 'mobile', number }],
});

test('a group is founded once, though the line breaks; its people come and go', async ({
  page,
  browser,
  address,
  control,
}) => {
  // Triples the time limit, as two users sign in and act in turn.
  test.slow();
  // Records the requests for a new group and also steers the break. The first request makes the
  // length 1, and the next message from the server then closes the line instead of being passed
  // on. When the page connects again, the marker makes the length 2 and messages get through once
  // more. The marker is no request, which is why the check further down filters the list.
  const wanted: string[] = [];
  await page.routeWebSocket(/service\/chat/, line => {
    const server = line.connectToServer();
    line.onMessage(message => {
      if (String(message).includes('createPrivateGroup')) wanted.push(String(message));
      server.send(message);
    });
    // The server has the request, but the phone gets no answer.
    server.onMessage(message => (wanted.length === 1 ? line.close() : line.send(message)));
    if (wanted.length > 0) wanted.push('the next line');
  });
  // A context of its own keeps Budi's session apart from the first user's; the breaking line
  // doesn't affect him either, as the route belongs to `page`.
  const budi = await (await browser.newContext({ locale: 'en-US' })).newPage();
  await budi.goto(address());
  await signIn(budi, '8110000222');
  await page.goto(address());
  await signIn(page);
  await page.evaluate(
    people => Object.assign(window.device ?? {}, { contacts: people }),
    [person('Mas Budi', '+628110000222'), person('Dewi', '+628110000333'), person('Maya', '+628125550107')],
  );
  for (const phone of [page, budi]) {
    await phone.getByRole('tab', { name: 'Social' }).click();
    await phone.getByRole('tab', { name: 'Chats' }).click();
  }

  await press(page, 'New chat');
  await press(page, 'Create a New Group Chat');
  // Users who begin to search at once stay in the search.
  const search = page.getByRole('textbox', { name: 'Find My Friends' });
  await search.click();
  // At 150 ms a key, the six characters take most of a second. If the field lost the focus
  // meanwhile, the later ones would be missing from its value.
  await page.keyboard.type('Budi S', { delay: 150 });
  await expect(search).toHaveValue('Budi S');
  await search.clear();
  await press(page, 'Create');
  await expect(page.getByText('Group name is still empty')).toBeVisible();
  await press(page, 'OK');
  await page.getByRole('textbox', { name: /^Group Name/ }).fill('Lomba 17 Agustus');
  await page.getByRole('textbox', { name: 'Find My Friends' }).fill('bud');
  await page.getByRole('button', { name: /^Mas Budi/ }).click();
  await page.getByRole('textbox', { name: 'Find My Friends' }).fill('');
  await page.getByRole('button', { name: /^Dewi/ }).click();
  await page.getByRole('button', { name: /^Maya/ }).click();
  // Maya is chosen and taken out again, so the group starts without her and she can be added as a
  // new member later.
  await press(page, 'Remove Maya');
  await press(page, 'Create');
  await expect(page.getByRole('heading', { name: 'Lomba 17 Agustus' })).toBeVisible();
  expect(wanted.filter(message => message.includes('createPrivateGroup'))).toHaveLength(1);
  await budi.getByRole('button', { name: /^Lomba 17 Agustus/ }).click();

  const menu = async (phone: Page, entry: string) => {
    await press(phone, 'More');
    await phone.getByRole('menuitem', { name: entry }).click();
  };
  await menu(page, 'Add Member');
  // Dewi is in the group already and must not be offered again.
  await expect(page.getByRole('button', { name: /^Dewi/ })).toHaveCount(0);
  await press(page, 'Maya');
  await press(page, 'Confirm');
  await happened(budi, 'Siti Aminah added Maya Anggraini');

  const act = async (phone: Page, member: string, action: string) => {
    await menu(phone, 'Members');
    await phone.getByRole('button', { name: member }).click();
    await press(phone, action);
  };
  // Budi is still a plain member here, so the same action has to fail now and work once he is an
  // admin.
  await act(budi, 'Dewi', 'Remove member');
  await expect(budi.getByText('Only admin has permission')).toBeVisible();
  await press(budi, 'OK');
  await press(budi, 'Back');
  await act(page, 'Mas Budi', 'Add Admin');
  await happened(budi, 'You is admin now');
  // The line repeats the request, but nobody can be removed twice.
  await control('faults', { match: 'POST /api/v1/groups.kick', times: 1, do: 'twice' });
  await act(budi, 'Dewi', 'Remove member');
  await happened(budi, 'You removed Dewi');
  // This phone names Budi as its contacts do, while his own phone calls him You.
  await happened(page, 'Mas Budi removed Dewi');
  await menu(page, 'Members');
  await expect(page.getByRole('button', { name: 'Mas Budi Admin' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Dewi' })).toHaveCount(0);
});

test('a consultant’s chat opens with a greeting that is still to be sent', async ({ page, address, log }) => {
  await page.goto(address('morv'));
  await signIn(page);
  await page.getByRole('button', { name: 'Konsultan' }).click();
  await press(page, 'Hendra Wijaya');
  await expect(page.getByRole('heading', { name: 'Hendra Wijaya' })).toBeVisible();
  // The greeting is a draft in the text field. The request log at the end proves that opening and
  // leaving the chat didn't send it.
  await expect(page.getByRole('textbox')).toHaveValue('Hi');
  await press(page, 'Back');
  await expect(page.getByRole('button', { name: 'New chat' })).toBeVisible();
  await expect(page.getByText('Chat with our consultants')).toHaveCount(0);
  expect((await log()).filter(({ path }) => path.endsWith('chat.sendMessage'))).toEqual([]);
});
