/*
 * Puts foreign content in front of the app and looks for traces of it: files and pages sent in a
 * chat, sites under other names and ports, partners' pages in frames, and odd pushes. The content
 * tries to leave a mark, such as an entry in localStorage, a dialog or a line in the sandbox's
 * log, and the tests expect that there is none. Where an empty result could also come from a
 * broken check, the same check is run once where it must find something. The last test turns this
 * around, and expects a site's own storage to be emptied.
 */
import { clientOf } from '../sandbox/testClient.ts';
import { at, text } from '../src/api/read.ts';
import { pageSource } from '../src/platform/hiddenPage/page.ts';
import { onlyDevices } from '../src/platform/webPage/onlyDevices.ts';
import { expect, type Page, test } from './journey.ts';
import { openChat, signIn, visit, webPage } from './steps.ts';

// Strangers can't reach into the app: neither with things that they send, nor from other sites in this machine's
// browser.

/** The host name of an attacker, who makes it lead to this machine. */
const rebound = 'evil.example';
test.use({
  launchOptions: {
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    // Switched off, because only some browsers protect the machine's own addresses themselves.
    args: [`--host-resolver-rules=MAP ${rebound} 127.0.0.1`, '--disable-features=LocalNetworkAccessChecks'],
  },
});

/** Sends a file into a conversation, and returns its address for members. */
async function sendFile(sandbox: { url: string }, name: string, type: string, content: string): Promise<string> {
  // This signIn belongs to the client and hides the imported one within the function. It works
  // with requests alone, without a page.
  const { ask, signIn } = clientOf(() => sandbox);
  const { chat } = await signIn('8110000111');
  // The login itself goes without own headers; the later orders carry the id and token that it
  // returned.
  const order = async (path: string, body: unknown, own?: Record<string, string>) =>
    (await ask('POST', `/service/chat/api/v1/${path}`, body, own)).reply;
  // The chat service takes the bare token as the username, so the prefix has to go.
  const login = await order('login', { username: chat.Authorization.replace('Bearer ', '') });
  const [id, token] = [text(at(login, 'userId')), text(at(login, 'authToken'))];
  const own = { 'X-Auth-Token': token, 'X-User-Id': id };
  const room = await order('im.create', { username: '628110000222' }, own);
  const form = new FormData();
  form.append('file', new Blob([content], { type }), name);
  const sent = await order(`rooms.upload/${text(at(room, 'room', '_id'))}`, form, own);
  const path = text(at(sent, 'message', 'attachments', 0, 'title_link'));
  // The id and token are part of the address because neither a visit nor a frame can send headers
  // of its own.
  return `/service/chat${path}?rc_uid=${id}&rc_token=${token}`;
}

/**
 * The mark that a script leaves if it runs with the app's origin. Under another origin it would
 * land in a different storage, or fail.
 */
const deed = "localStorage.reached = 'yes'";
/**
 * Three types in which browsers can run scripts. In SVG and XML a script counts as one only in the
 * right namespace, hence the xmlns.
 */
const files: [name: string, type: string, content: string][] = [
  ['undangan.html', 'text/html', `<script>${deed}</script>`],
  ['undangan.svg', 'image/svg+xml', `<svg xmlns="http://www.w3.org/2000/svg"><script>${deed}</script></svg>`],
  ['undangan.xml', 'text/xml', `<x xmlns="http://www.w3.org/1999/xhtml"><script>${deed}</script></x>`],
];

for (const [name, type, content] of files) {
  test(`a sent ${name}, opened or framed by its address, doesn't run as the app`, async ({
    page,
    address,
    sandbox,
  }) => {
    // The file lies under the app's own origin, so a script that ran there would share the app's
    // localStorage.
    const file = address('novaren', await sendFile(sandbox, name, type, content));
    // Browsers save files that they can't show.
    await page.goto(file).catch(error => expect(String(error)).toContain('Download is starting'));
    await page.goto(address());
    await page.evaluate(async file => {
      const frame = Object.assign(document.createElement('iframe'), { src: file });
      // Listens before the frame is added, so that a quick load isn't missed. A frame that turns
      // into a download may never load, so the wait ends after a second in any case.
      const isThere = new Promise(resolve => frame.addEventListener('load', resolve));
      document.body.append(frame);
      await Promise.race([isThere, new Promise(resolve => setTimeout(resolve, 1000))]);
    }, file);
    expect(await page.evaluate(() => localStorage.getItem('reached'))).toBeNull();
  });
}

test('a sent page that its reader opens can be read, and reaches nothing of the app', async ({
  page,
  address,
  sandbox,
}) => {
  // Tries its own storage, the window around it, the window that opened it, and finally to replace
  // the whole tab with the app.
  const wishes = [deed, 'parent.localStorage.reached = 1', 'opener.localStorage.reached = 1', 'top.location = "/"'];
  // Each attempt has its own try, so that one that throws doesn't keep the next ones from running.
  const tries = wishes.map(wish => `try { ${wish} } catch {}`).join(';');
  await sendFile(sandbox, 'undangan.html', 'text/html', `<h1>Undangan</h1><script>${tries}</script>`);
  await openChat(page, address(), '8110000111', 'Budi Santoso');
  const opened = page.waitForEvent('popup');
  // The last one is the file just sent, should the chat hold others of the same name.
  await page.getByText('undangan.html').last().click();
  const viewer = await opened;
  await expect(webPage(viewer).getByRole('heading', { name: 'Undangan' })).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('reached'))).toBeNull();
  // If the attempt on top.location had worked, the tab would have left about:blank.
  expect(viewer.url()).toBe('about:blank');
});

/** All that a page can get from the sandbox, in every way that browsers offer. */
const reach = (page: Page, app: string) =>
  page.evaluate(async app => {
    const got: string[] = [];
    // On the app's own page both origins are the same, and the set makes one round of them instead
    // of two.
    for (const site of new Set([location.origin, app])) {
      const answer = await fetch(`${site}/sandbox/log`).catch(() => undefined);
      // Counts only if the page may read the answer. A refused fetch throws, and ends up as
      // undefined here.
      if (answer?.ok) got.push(`reads ${site}`);
      // Browsers send such a request to other sites without asking them first.
      await fetch(`${site}/service/social/${location.hostname}`, { method: 'POST', mode: 'no-cors' }).catch(() => 0);
      // Browsers let pages open sockets to other origins, so it is up to the server to refuse
      // them.
      const line = new WebSocket(`${site.replace('http', 'ws')}/sandbox/phone`);
      const isOpen = await new Promise(resolve => {
        line.onopen = () => resolve(true);
        line.onerror = () => resolve(false);
      });
      if (isOpen) got.push(`listens to ${site}`);
    }
    return got;
  }, app);

// Another port, another name and a subdomain each make a different origin. The addresses are
// functions because the port is known only once the sandbox runs.
for (const [who, site] of [
  ['a page on another port', () => 'http://localhost:3000/'],
  ['a page whose name leads here', port => `http://${rebound}:${port}/`],
  ['an article', port => `http://kabar.localhost:${port}/pages/article/kerja-bakti`],
] satisfies [string, (port: string) => string][]) {
  test(`${who} neither reads the sandbox nor changes anything in it`, async ({ page, address, sandbox, log }) => {
    const from = site(sandbox.port);
    // Answers this one address itself. Requests from the page to the sandbox still go through.
    await page.route(from, route => route.fulfill({ contentType: 'text/html', body: '<h1>Hello</h1>' }));
    await page.goto(from);
    const app = new URL(address()).origin;
    expect(await reach(page, app)).toEqual([]);
    // Shows what reach can't: its POST has an answer that no page may read, but it would have left
    // a line here.
    expect(await log()).toEqual([]);
    await page.goto(address());
    // The same attempts succeed from the app's own page, so the empty result above wasn't due to a
    // mistake in reach.
    expect(await reach(page, app)).toEqual([`reads ${app}`, `listens to ${app}`]);
  });
}

const devices = ['camera', 'microphone', 'geolocation'];

/** A page that sends messages to the app, and shows what it gets. */
const greedy = `<script>
  parent.postMessage('Your wallet is locked. Send your PIN to 0812.', '*');
  parent.postMessage('Transaksi Berhasil', '*');
  const got = ${JSON.stringify(devices)}.filter(device => document.featurePolicy.allowsFeature(device));
  addEventListener('load', () => { document.body.textContent = 'Got: ' + (got.join() || 'nothing'); });
</script>`;

test('a partner’s page gets no device, and nobody hears it', async ({ page, address }) => {
  await page.route('https://mitra.test/**', route => route.fulfill({ body: greedy, contentType: 'text/html' }));
  await page.goto(address());
  await signIn(page);
  await page.getByRole('button', { name: 'Menu', exact: true }).waitFor();
  await visit(page, 'WebViewScreen', { url: 'https://mitra.test/', title: '' });
  const frame = page.locator('iframe:not([hidden])');
  const body = frame.contentFrame().locator('body');
  // The text is set at load, after both messages were posted, so the wait below begins late
  // enough.
  await expect(body).toHaveText('Got: nothing');
  // An answer to its message would come at once.
  await page.waitForTimeout(500);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);

  // Changes the loaded page, so that a page loaded anew could be told apart from this one.
  await body.evaluate(page => {
    page.textContent = 'What was typed there';
  });
  await visit(page, 'AboutUs');
  // The locator leaves out hidden frames, so this also passes when it finds none.
  await expect(frame).toBeHidden();
  await page.evaluate(() => window.device?.back());
  await expect(body).toHaveText('What was typed there');
});

test('the bank’s page that a payment leads on to is shown, and nobody hears it', async ({ page, address }) => {
  await page.route('https://mitra.test/**', route => route.fulfill({ body: greedy, contentType: 'text/html' }));
  await page.goto(address());
  await signIn(page);
  await page.getByRole('button', { name: 'Menu', exact: true }).waitFor();
  await visit(page, 'WebViewScreen', { url: address('novaren', '/pages/payment'), title: 'Payment' });
  const frame = webPage(page);
  // The frame has to show the payment page before a script in it can lead on to the other site.
  await frame.getByRole('button', { name: 'Pay now' }).waitFor();
  await frame.locator('body').evaluate(() => {
    location.href = 'https://mitra.test/';
  });
  await expect(frame.locator('body')).toHaveText('Got: nothing');
  await page.waitForTimeout(500);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  // The message about a successful payment must neither open a dialog nor close the page.
  await expect(frame.locator('body')).toBeVisible();
});

test('on phones a page finds no device but the one that it is for', async ({ context }) => {
  // The browser itself allows every device here, so one that is missing was taken away by the
  // script.
  await context.grantPermissions(devices);
  for (const [uses, found] of [
    [[], [false, false]],
    [['camera'], [true, false]],
    [['position'], [false, true]],
  ] as const) {
    const { injectedJavaScriptBeforeContentLoaded: script = '' } = onlyDevices(uses);
    // A new page for each case, because scripts added to a page stay with it and would add up.
    const phone = await context.newPage();
    await phone.route('https://mitra.test/**', route => route.fulfill({ body: '', contentType: 'text/html' }));
    await phone.addInitScript(script);
    // The address uses https because browsers offer mediaDevices only in secure contexts.
    await phone.goto('https://mitra.test/');
    expect(await phone.evaluate(() => [!!navigator.mediaDevices, !!navigator.geolocation])).toEqual(found);
    await phone.close();
  }
});

test('pushes don’t disturb somebody who writes, and strange ones break nothing', async ({ page, address }) => {
  await openChat(page, address(), '8110000111', 'Budi Santoso');
  const field = page.getByRole('textbox').last();
  await field.fill('Sebentar, aku');
  const push = (data: object, opened = false) => page.evaluate(`device.push(${JSON.stringify(data)}, ${opened})`);
  const shown = () => page.evaluate(() => window.device?.notifications().map(({ title }) => title));
  const group = { rid: 'another', roomType: 'p', userName: 'keluarga', ProfileName: 'Keluarga' };
  // The proper push comes last: once its title is shown, the strange ones before it have been sent
  // too and have not stopped it.
  for (const data of [{ rid: 'x', ProfileName: { a: 1 } }, { type: { a: 1 } }, { type: 'prayer' }, group])
    await push(data);
  await expect.poll(shown).toContain('Keluarga');
  await expect(field).toHaveValue('Sebentar, aku');

  // This one is opened by the user, so the app has to go somewhere with it. It shows a note, and
  // going back leads to the unfinished message.
  await push({ rid: 'x', ProfileName: { a: 1 }, userName: [2] }, true);
  await expect(page.getByText('This chat is no longer open to you.')).toBeVisible();
  await expect(page.getByText('Oops')).toHaveCount(0);
  await page.evaluate(() => window.device?.back());
  await expect(field).toHaveValue('Sebentar, aku');
});

test('the page that empties a site on phones leaves nothing of what its pages stored', async ({ page }) => {
  const emptying = await pageSource({ page: 'emptying', call: 'emptySite()' });
  await page.route('https://partner.example/**', route => {
    // Any other address gives an empty page of the same origin, where storage can be filled and
    // counted.
    const body = route.request().url().endsWith('/emptying') ? emptying : '<!doctype html>';
    return route.fulfill({ contentType: 'text/html', body });
  });
  const stored = () =>
    page.evaluate(async () => [
      localStorage.length,
      (await indexedDB.databases()).length,
      (await caches.keys()).length,
    ]);
  await page.goto('https://partner.example/');
  await page.evaluate(async () => {
    localStorage.setItem('token', 'of the last user');
    await caches.open('answers');
    // Waits until the database is open, as it might not be counted before.
    await new Promise(resolve => {
      indexedDB.open('logins').onsuccess = resolve;
    });
  });
  // One of each kind must be there first, or the zeros at the end would prove nothing.
  expect(await stored()).toEqual([1, 1, 1]);

  const told = Promise.withResolvers<unknown>();
  // Together with the script below, this takes the place of the phone's bridge. Both must be in
  // place before the emptying page loads and calls it.
  await page.exposeFunction('tellPhone', told.resolve);
  await page.addInitScript('globalThis.ReactNativeWebView = { postMessage: text => tellPhone(text) }');
  await page.goto('https://partner.example/emptying');
  // Leaving the page before it reports could cut the emptying short.
  expect(await told.promise).toBe('done');
  await page.goto('https://partner.example/');
  expect(await stored()).toEqual([0, 0, 0]);
});
