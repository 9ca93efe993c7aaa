/*
 * Walks through the app's frame: the drawer for guests and users, signing in and out, links and
 * pushes, and pages or documents that fail to load. Most tests start with `openHome` or
 * `openMenuAsGuest`, then disturb the service, the network, the storage or the device, and check
 * what the user sees. Several restart the app on purpose, so what they expect afterwards must come
 * from storage or from the service. Faults are set before the action they should hit, because a
 * request that is already out would escape them.
 */
import { pdf } from '../sandbox/pdf.ts';
import { expect, type Page, test } from './journey.ts';
import { atSignIn, enterAsGuest, openFromDrawer, press, signIn, storedNames, visit, webPage } from './steps.ts';

const menu = (page: Page) => page.getByRole('button', { name: 'Menu', exact: true });
/**
 * Reads the entries at once, without waiting for them, so callers poll it until the drawer is
 * filled.
 */
const entries = (page: Page) => page.getByRole('menuitem').allInnerTexts();

async function openMenuAsGuest(page: Page, address: string) {
  await enterAsGuest(page, address);
  await menu(page).click();
}

async function openHome(page: Page, address: string, phone: string) {
  await page.goto(address);
  await signIn(page, phone);
  // Without this wait, the next step could run before the home is there.
  await menu(page).waitFor();
}

test('a guest has four entries, and the service is asked once for the key import', async ({ page, address, log }) => {
  await openMenuAsGuest(page, address('novaren'));
  await expect.poll(() => entries(page)).toEqual(['Profile', 'Settings', 'Import Private key', 'Login']);

  const question = page.getByRole('dialog', { name: 'Require Login' });
  await page.getByRole('menuitem', { name: 'Profile' }).click();
  await expect(question).toBeVisible();
  // The back key takes away the top layer only: the question goes, and the drawer under it stays
  // open.
  await page.evaluate('device.back()');
  await expect(question).toHaveCount(0);
  await expect(page.getByRole('menuitem', { name: 'Profile' })).toBeVisible();

  const asked = (await log()).filter(({ path }) => path === '/social/myReport');
  expect(asked).toHaveLength(1);
  // A guest has no token, so the authorization is the bare word "Bearer". Further headers don't
  // matter to `toMatchObject`.
  expect(asked[0]?.headers).toMatchObject({
    authorization: 'Bearer',
    androidappversion: '4.0.0',
    iosappversion: '2.0.0',
    appname: 'novaren',
  });
});

test('signing out leaves nothing of the user, even while the chat service is down', async ({
  page,
  address,
  control,
  log,
}) => {
  await openHome(page, address('novaren'), '8110000111');
  await menu(page).click();
  await expect(page.getByText('Siti Aminah')).toBeVisible();
  // The fault is set before "Logout" is pressed, so the chat service can't be told of the
  // sign-out. The sign-in page must come up all the same.
  await control('faults', { match: 'chat', do: 'down' });
  await page.getByRole('menuitem', { name: 'Logout' }).click();
  await page.getByLabel('Phone no.').waitFor();
  await control('reset');

  // Another user signs in within the same browser, where anything left over from the first one
  // would show up in the drawer.
  await openHome(page, address('novaren'), '8110000222');
  await menu(page).click();
  await expect(page.getByText('Budi Santoso')).toBeVisible();
  await expect(page.getByText('Siti')).toHaveCount(0);

  // The chat service is told as soon as possible, even if the app was restarted meanwhile.
  const ended = async () => (await log()).filter(({ path }) => path === '/api/v1/logout').map(({ headers }) => headers);
  // The list must have exactly one element: a single sign-out, carrying the first user's token,
  // although the second user is signed in by now. `stringMatching` is satisfied if the token
  // contains the number.
  await expect
    .poll(ended)
    .toEqual([expect.objectContaining({ 'x-auth-token': expect.stringMatching('628110000111') })]);
});

test('a sign-in and a sign-out last, even if the app is closed right after them', async ({
  page,
  address,
  control,
}) => {
  // Makes encryption slow, as on slow phones.
  await page.addInitScript(() => {
    const { subtle } = crypto;
    // The browser's `encrypt` throws if it is called without its `subtle` object, so it is bound
    // before it is replaced.
    const encrypt = subtle.encrypt.bind(subtle);
    subtle.encrypt = async (...given) => {
      await new Promise(resolve => setTimeout(resolve, 400));
      return encrypt(...given);
    };
  });
  await openHome(page, address(), '8110000111');
  // The waiting starts before the reload, as the response could otherwise be missed. The reload
  // itself follows right after the sign-in, while encryption still takes 400 ms per call.
  const chat = page.waitForResponse('**/api/v1/login');
  await page.reload();
  await menu(page).click();
  await chat;
  // Keeps the sign-out's request open for 20 seconds, far beyond the reload. The app may not wait
  // for its answer before it removes the user's data.
  await control('faults', { match: 'POST /api/v1/logout', times: 1, do: { delay: 20_000 } });
  await page.getByRole('menuitem', { name: 'Logout' }).click();
  await page.reload();
  await atSignIn(page);
  expect(await storedNames(page)).not.toContain('userdata');
});

test('things that arrive after a sign-out are told to their user when they are back', async ({
  page,
  address,
  control,
}) => {
  await openHome(page, address(), '8110000111');
  // The answers come so late that the app has already told the user that none came. The result
  // must still reach the user after the next sign-in.
  await control('faults', { match: 'POST /social/user', times: 2, do: { late: 7500 } });
  await visit(page, 'AccountPrivacy', { isPrivate: false });
  await page.getByRole('switch', { name: 'Private Account' }).press('Space');
  await expect(page.getByText(/no answer came/)).toBeVisible();
  await press(page, 'Back');
  await openFromDrawer(page, 'Logout');
  // Leaves the app altogether, so that the next `goto` is a fresh start and not a change within a
  // running app.
  await page.goto('about:blank');

  await page.goto(address());
  await atSignIn(page);
  // No number is given here, so the test relies on the default of `signIn` being the user from
  // above; the notice is meant for that user.
  await signIn(page);
  await expect(page.getByText('Your choice of who sees your posts has arrived.')).toBeVisible();
});

test('an edition without wallet and shop has six entries', async ({ page, address }) => {
  await openHome(page, address('duveverov'), '8110000111');
  await menu(page).click();
  await expect.poll(() => entries(page)).toEqual(['Settings', 'FAQ', 'About', 'Help', 'Feedback', 'Logout']);
});

test('damaged state starts the app afresh', async ({ page, address }) => {
  await openMenuAsGuest(page, address('novaren'));
  await page.evaluate(
    () =>
      new Promise<void>((resolve, reject) => {
        // Opens the database in its present version. The store must exist already, which is why
        // the app runs as a guest first; `transaction` throws on a store that isn't there.
        const opening = indexedDB.open('phone');
        opening.onerror = () => reject(opening.error);
        opening.onsuccess = () => {
          const change = opening.result.transaction('entries', 'readwrite');
          change.objectStore('entries').put('{{', 'root');
          // Waits for the whole transaction and not just for the `put`, so that the damaged entry
          // is written for good before the page is reloaded.
          change.oncomplete = () => resolve();
        };
      }),
  );
  await page.reload();
  await expect(page.getByLabel('Phone no.')).toBeVisible();
});

test('links and pushes with wrong fields open nothing', async ({ page, address }) => {
  await openHome(page, address('novaren'), '8110000111');
  await page.evaluate(() => {
    // Each of these lacks something: the like has no post, the second push has little more than a
    // name, and the link's `postId` is empty.
    window.device?.push({ type: 'like' }, true);
    window.device?.push({ type: 'd', userName: 'budi' }, true);
    window.device?.open('kavela://x?postId=');
  });
  await expect(menu(page)).toBeVisible();

  // A complete link does open a page. This shows that the home stayed above because of the wrong
  // fields, not because links had no effect.
  await page.evaluate(() => window.device?.open('https://kavela.example/post/novaren?postId=1'));
  await page.getByRole('button', { name: 'Back', exact: true }).first().waitFor();
  await page.evaluate(() => window.device?.back());
  await expect(menu(page)).toBeVisible();
});

test('a link with a post and a product opens both, also when the app starts with it', async ({
  page,
  address,
  sandbox,
}) => {
  await openHome(page, address(), '8110000111');
  // The product's id is taken from the sandbox at run time, so the test doesn't depend on a fixed
  // one.
  const [product] = await (await fetch(`${sandbox.url}/sandbox/products`)).json();
  const link = `/post/novaren?postId=1&productId=${product._id}`;
  const back = () => page.evaluate(() => window.device?.back());
  // Runs the same checks twice: first the link reaches the running app, then the app is started
  // with it.
  for (const open of [
    () => page.evaluate(path => window.device?.open(`https://kavela.example${path}`), link),
    () => page.goto(address('novaren', link)),
  ]) {
    await open();
    await expect(page.getByRole('button', { name: 'Back', exact: true }).last()).toBeVisible();
    await expect(menu(page)).toBeHidden();
    // The product lies on top of the post, so the first step back shows the post and the second
    // one the home.
    await back();
    await expect(page.getByRole('heading', { name: 'Post', exact: true })).toBeVisible();
    await back();
    await expect(menu(page)).toBeVisible();
  }
});

test('a guest is led back to the sign-in that is open already', async ({ page, address }) => {
  await page.goto(address('novaren'));
  const phone = page.getByLabel('Phone no.');
  await phone.waitFor();
  await page.evaluate(() => window.device?.open('https://kavela.example/post/novaren?postId=1'));
  await expect(phone).toBeHidden();
  // A guest can see the post, but this push leads to the sign-in.
  await page.evaluate(() => window.device?.push({ type: 'like', postId: '1' }, true));
  await expect(phone).toBeVisible();
  // If the sign-in had been put on top of the post as a second one, going back would show the post
  // again. It stays at the sign-in instead.
  await page.evaluate(() => window.device?.back());
  await expect(phone).toBeVisible();
});

test('a page in the app tells how it ended', async ({ page, address }) => {
  await openHome(page, address('novaren'), '8110000222');
  await menu(page).click();
  await page.getByRole('menuitem', { name: 'Profile' }).click();
  const inside = webPage(page);
  await inside.getByLabel(/Identity number/).fill('3175012345678901');
  await inside.getByRole('button', { name: 'Upgrade' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Your account has been upgraded.');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  // Opens the profile anew to see that the app itself took over the number that was typed into the
  // web page.
  await menu(page).click();
  await page.getByRole('menuitem', { name: 'Profile' }).click();
  await expect(page.getByRole('group', { name: /^No ID/ })).toContainText('3175012345678901');
});

test('a page that is opened without a line says so, and comes with the line', async ({ page, context, address }) => {
  await enterAsGuest(page, address());
  await expect(page.getByText('Remaining Time')).toBeVisible();
  // The drawer's code is loaded once the home is there.
  await expect(page.getByText('Settings', { exact: true })).toBeAttached();
  // The settings haven't been opened so far, so the app still has to fetch their page and can't do
  // so now.
  await context.setOffline(true);
  await openFromDrawer(page, 'Settings');
  await expect(page.getByRole('heading', { name: /^No answer came/ })).toBeVisible();
  // This try is still offline and must end in the same message. A failed try may not spoil the
  // next one, which succeeds once the line is back.
  await press(page, 'Try again');
  await expect(page.getByRole('heading', { name: /^No answer came/ })).toBeVisible();
  await context.setOffline(false);
  await press(page, 'Try again');
  await expect(page.getByText('App Language')).toBeVisible();
  await page.evaluate(() => window.device?.visit('AboutUs'));
  await expect(page.getByRole('heading', { name: 'About' })).toBeVisible();
});

test('a document in whose place a network sent a page of its own comes with the next try', async ({
  page,
  address,
}) => {
  await enterAsGuest(page, address());
  // The first request gets a web page in place of the document, the second one the real document,
  // and any further one status 500.
  const answers = [{ body: '<h1>Sign in to this network</h1>' }, { body: Buffer.from(pdf('Jadwal', ['Isi'])) }];
  const answer = () => answers.shift() ?? { status: 500 };
  await page.route('**/jadwal.pdf', route => route.fulfill(answer()));
  const open = () =>
    page.evaluate(url => window.device?.visit('PdfViewerScreen', { url }), address('novaren', '/jadwal.pdf'));
  await open();
  await press(page, 'Try again');
  const shown = page.getByRole('img', { name: /^Page 1: Jadwal/ });
  await expect(shown).toBeVisible();
  await page.evaluate(() => window.device?.back());
  await expect(shown).toBeHidden();
  // Both answers are used up by now, so another request would fail. The document can only show up
  // if the app kept it from the second try.
  await open();
  await expect(shown).toBeVisible();
});
