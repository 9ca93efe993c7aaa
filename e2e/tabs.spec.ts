/*
 * Drives the app in a browser and checks which tabs stand at the lower edge, which one is
 * selected, and what moves the selection: a late answer, a push, an icon or the back key. Where
 * the service has to misbehave, the test sets the fault through `control` before the page load or
 * press that sends the request. The strings given to `page.evaluate` run inside the page and play
 * the phone's part, such as a push arriving or the back key. `shown` matches a tab while it is
 * selected, so waiting for it to be visible is waiting for the selection.
 */
import { expect, type Page, test } from './journey.ts';
import { enterAsGuest, openFromDrawer, press, signIn } from './steps.ts';

/**
 * Without `exact`, Playwright takes a name as a part of the label, in either case, and could match
 * several tabs.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const shown = (page: Page, name: string) => page.getByRole('tab', { name, exact: true, selected: true });
/** The tabs at the lower edge; pages can have tabs of their own. */
const tabs = (page: Page) =>
  page
    .getByRole('tablist')
    .last()
    .getByRole('tab')
    .evaluateAll(tabs => tabs.map(tab => tab.getAttribute('aria-label')));

test('without an answer the app asks again by itself, and a restart begins with the last one', async ({
  page,
  address,
  control,
}) => {
  const all = ['Wallet', 'Social', 'Home', 'Marketplace', 'News and health'];
  // The sign-in page asks too.
  await control('faults', { match: 'GET /hideAndShowKeys', times: 2, do: 'drop' });
  await page.goto(address());
  await signIn(page);
  await expect(shown(page, 'Home')).toBeVisible();
  // Read once and not polled: the short list has to be seen before a repeated request is answered.
  expect(await tabs(page)).toEqual(['Social', 'Home']);
  // Wallet will be added in front of Social, which must not shift for it: position and size are
  // compared again once all five tabs are there.
  const place = await tab(page, 'Social').boundingBox();
  // Nothing is pressed or reloaded before this, so the list can grow only if the app repeats its
  // request.
  await expect.poll(() => tabs(page)).toEqual(all);
  expect(await tab(page, 'Social').boundingBox()).toEqual(place);
  await expect(shown(page, 'Home')).toBeVisible();

  // So many drops outlast the repeats, so the five tabs after the reload must come from what the
  // phone has stored.
  await control('faults', { match: 'GET /hideAndShowKeys', times: 99, do: 'drop' });
  // Changes are stored a moment later.
  await page.waitForTimeout(1000);
  await page.reload();
  await expect(shown(page, 'Home')).toBeVisible();
  expect(await tabs(page)).toEqual(all);
});

test('a notification opens its tab as soon as the service has switched it on', async ({ page, address, control }) => {
  await control('faults', { match: 'GET /hideAndShowKeys', times: 1, do: { delay: 8000 } });
  await page.goto(address());
  await signIn(page);
  await expect(shown(page, 'Home')).toBeVisible();
  // Proves that the delayed answer isn't there yet; otherwise the push would merely select a tab
  // that already exists.
  expect(await tabs(page)).not.toContain('Wallet');
  await press(page, 'Menu');
  // The second argument sets this push apart from those in the next test, which come without it
  // and merely arrive.
  await page.evaluate('device.push({ type: "requestMoney" }, true)');
  // A tab counts as visible even when something covers it, so this can't tell whether the menu has
  // closed. The click on Home can, since Playwright clicks once the target itself would receive
  // the press.
  await expect(shown(page, 'Wallet')).toBeVisible();
  // The menu no longer covers it.
  await tab(page, 'Home').click();
});

test('a notification that only arrives leads nobody away who types', async ({ page, address }) => {
  await page.goto(address());
  await signIn(page);
  await tab(page, 'Wallet').click();
  const field = page.getByLabel('Enter Phone no.');
  // `fill` leaves the focus in the field, and that focus is what must hold the tab.
  await field.fill('0811');
  await page.evaluate('device.push({ type: "order", title: "Your order is on its way" })');
  // Shows that the push has arrived. Without this wait the next check could pass because nothing
  // has happened yet.
  await expect(page.getByText('Your order is on its way')).toBeVisible();
  await expect(shown(page, 'Wallet')).toBeVisible();
  // The same type of push switches the tab once the field has lost the focus, so it was the typing
  // that held it back.
  await field.blur();
  await page.evaluate('device.push({ type: "order" })');
  await expect(shown(page, 'Marketplace')).toBeVisible();
});

test('the settings lead back to the home of the edition', async ({ page, address }) => {
  await enterAsGuest(page, address('glomer'));
  await tab(page, 'Wallet').click();
  await openFromDrawer(page, 'Settings');
  await press(page, 'Back');
  await expect(shown(page, 'Home')).toBeVisible();
});

test('an icon of the home opens a page beside others in its tab', async ({ page, address }) => {
  await enterAsGuest(page, address('morv'));
  await press(page, 'Jasa');
  await expect(shown(page, 'Pelatihan')).toBeVisible();
});

test('the insurance home asks guests to sign in for their policies, then shows them their balance', async ({
  page,
  address,
}) => {
  await enterAsGuest(page, address('fenvik'));
  await press(page, 'Polis Saya');
  await expect(page.getByText('Please log in to view Polis Saya')).toBeVisible();
  await press(page, 'LOGIN');
  await signIn(page);
  await expect(page.getByText('2.450.000')).toBeVisible();
});

test('a home whose news fail can be loaded again', async ({ page, address, control }) => {
  // One failure hits the first load, and the request that Retry sends is answered normally.
  await control('faults', { match: 'GET /social/open/getNewsFeed', times: 1, do: { status: 500, reply: {} } });
  await enterAsGuest(page, address('fenvik'));
  await press(page, 'Retry');
  await expect(page.getByRole('button', { name: 'Polis Saya' })).toBeVisible();
});

test('the back key leaves a page that asks guests to sign in', async ({ page, address }) => {
  await enterAsGuest(page, address('rasmol'));
  await press(page, 'Groups');
  const question = page.getByText('You must login first');
  await expect(question).toBeVisible();
  await page.evaluate('device.back()');
  await expect(question).toBeHidden();
  await expect(shown(page, 'Home')).toBeVisible();
});

test('a page keeps its place when the browser scrolls to something on another', async ({ page, address }) => {
  await page.goto(address());
  await signIn(page);
  for (const name of ['Wallet', 'History', 'Top up']) await tab(page, name).click();
  // Browsers scroll like this to a field that takes the focus while its page is still coming.
  await page.getByText('Sent Requests').evaluate(heading => heading.scrollIntoView());
  // A selected tab that was scrolled aside still counts as visible, so it takes the viewport check
  // to notice that the page has moved.
  await expect(shown(page, 'Top up')).toBeInViewport();
});

test('the back key closes what lies on top, and the tab under it stays', async ({ page, address }) => {
  await enterAsGuest(page, address());
  await tab(page, 'Social').click();
  await press(page, 'Menu');
  const entry = page.getByRole('menuitem', { name: 'Profile' });
  await entry.click();
  const question = page.getByRole('button', { name: 'No', exact: true });
  await expect(question).toBeVisible();
  // Three presses take off one layer each: the question, then the menu, then the Social tab in
  // favour of Home. What lies beneath is checked after each press, since a press that closed two
  // layers at once would otherwise go unnoticed.
  await page.evaluate('device.back()');
  await expect(question).toBeHidden();
  await expect(entry).toBeVisible();
  await page.evaluate('device.back()');
  await expect(entry).toBeHidden();
  await expect(shown(page, 'Social')).toBeVisible();
  await page.evaluate('device.back()');
  await expect(shown(page, 'Home')).toBeVisible();
});

test('the back key closes the menu over the feed', async ({ page, address }) => {
  await page.goto(address());
  await signIn(page);
  await tab(page, 'Social').click();
  await press(page, 'Post and people');
  const entry = page.getByRole('menuitem', { name: 'My Profile' });
  await expect(entry).toBeVisible();
  await page.evaluate('device.back()');
  await expect(entry).toBeHidden();
  await expect(shown(page, 'Social')).toBeVisible();
});
