import type { FileChooser, Route } from '@playwright/test';
import { clientOf } from '../sandbox/testClient.ts';
import { expect, type Page } from './journey.ts';

/** Signs in as a user would, with a number and the code, in either language. */
export async function signIn(page: Page, phone = '8110000111') {
  await page.getByLabel(/^(Phone no\.|No\. ponsel)$/).fill(phone);
  await page.getByRole('button', { name: /6 digit/ }).click();
  await page.getByRole('textbox', { name: /OTP/ }).fill('123456');
}

/** Opens an entry of the side drawer from a home. */
export async function openFromDrawer(page: Page, entry: string) {
  await page.getByRole('button', { name: 'Menu', exact: true }).first().click();
  await page.getByRole('menuitem', { name: entry, exact: true }).click();
}

/**
 * In milliseconds: the app ignores a second press within this time as a double tap. Real users read first, so tests
 * wait.
 */
const DOUBLE_TAP = 500;
/** In ms: so long users need to see how the last press ended, and the app ignores the same one until then. */
const SIGHT = 300;
const lastPresses = new WeakMap<Page, { name: string; at: number }>();

/** Presses the button with exactly this name. */
export async function press(page: Page, name: string) {
  const last = lastPresses.get(page);
  if (last?.name === name) await page.waitForTimeout(Math.max(SIGHT, last.at + DOUBLE_TAP - Date.now()));
  await page.getByRole('button', { name, exact: true }).click();
  lastPresses.set(page, { name, at: Date.now() });
}

export async function enterAsGuest(page: Page, address: string) {
  await page.goto(address);
  await press(page, 'Continue without logging in');
}

/** Opens a page that lies deep in the app. */
export const visit = (page: Page, name: string, params: object = {}) =>
  page.evaluate(`device.visit('${name}', ${JSON.stringify(params)})`);

/** Chooses an option of an empty field. */
export async function pick(page: Page, field: string, option: string) {
  await press(page, `${field}: ${field}`);
  await page.getByRole('radio', { name: option, exact: true }).click();
}

/** The visible web page in the app; hidden ones are also there. */
export const webPage = (page: Page) => page.frameLocator('iframe:not([hidden])');

export async function typePin(page: Page, pin: string) {
  for (const digit of pin) await press(page, digit);
}

export const atSignIn = (page: Page) => expect(page.getByLabel(/^(Phone no\.|No\. ponsel)$/)).toBeVisible();

/** Signs in, and opens the chat with this name. */
export async function openChat(page: Page, address: string, phone: string, name: string) {
  await page.goto(address);
  await signIn(page, phone);
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('tab', { name: 'Chats' }).click();
  await page.getByRole('button', { name }).click();
}

/** The names of the app's stored entries. */
export const storedNames = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<unknown>((resolve, reject) => {
        const opening = indexedDB.open('phone');
        opening.onerror = reject;
        opening.onsuccess = () => {
          const reading = opening.result.transaction('entries').objectStore('entries').getAllKeys();
          reading.onsuccess = () => resolve(reading.result);
        };
      }),
  );

/** Waits until the user has read the app's notes. If the app is closed before, its next start shows them again. */
export const hasRead = (page: Page) => expect.poll(() => storedNames(page)).not.toContain('unread');

/**
 * Sends a request on to the service, and hands back the answer. The services refuse pages of other addresses, so the
 * origin is left out.
 */
export function deliver(route: Route) {
  const { origin, ...headers } = route.request().headers();
  const url = route
    .request()
    .url()
    .replace(/\/\/\w+\.localhost/, '//127.0.0.1');
  return route.fetch({ url, headers });
}

type File = Parameters<FileChooser['setFiles']>[0];

/** Sends a file into the open chat, by one of its buttons for that. */
export async function attach(page: Page, way: string, file: File) {
  await press(page, 'Attach');
  const dialog = page.waitForEvent('filechooser');
  await press(page, way);
  await (await dialog).setFiles(file);
}

type Goods = {
  _id: string;
  title: string;
  original_price: number;
  shopId: string;
  productsFrom: string;
  variants: { _id: string }[];
};

/** The product with this title. */
export async function findGoods(url: string, title: string): Promise<Goods> {
  const all: Goods[] = await (await fetch(`${url}/sandbox/products`)).json();
  const found = all.find(product => product.title === title);
  if (!found) throw new Error(`The market has no ${title}`);
  return found;
}

/** Opens a basket that was filled on another phone. */
export async function openBasket(
  page: Page,
  url: string,
  address: string,
  wanted: Record<string, number>,
  who = '8110000222',
) {
  const phone = clientOf(() => ({ url }));
  const { market } = await phone.signIn(who);
  let from = 'mall';
  for (const [title, quantity] of Object.entries(wanted)) {
    const { _id: productId, original_price: price, shopId, productsFrom } = await findGoods(url, title);
    await phone.ask('POST', '/service/market/cart/addToCart', { productId, price, shopId, quantity }, market);
    from = productsFrom;
  }
  await page.goto(address);
  await signIn(page, who);
  await page.getByRole('button', { name: 'Menu', exact: true }).waitFor();
  await visit(page, 'MyBasket', { from });
  await page.getByText(/^Subtotal/).waitFor();
}

export async function chooseAddress(page: Page) {
  await page.getByRole('button', { name: /Add shipping address/ }).click();
  await page.getByRole('radio').first().click();
  await press(page, 'Select this address');
}

/** Goes from the couriers to the payment page, and chooses a way to pay. */
export async function chooseWayToPay(page: Page, way: string) {
  await page
    .getByRole('button', { name: /^Courier's Services/ })
    .first()
    .waitFor();
  await press(page, 'Go to payment');
  await page.getByRole('radio', { name: way }).click();
}

/** Goes from the basket to the payment page, and enters an address on the way. */
export async function goToPay(page: Page, way: string) {
  await press(page, 'Go to payment');
  await chooseAddress(page);
  await chooseWayToPay(page, way);
}

/** Hides the app as if the user opened another tab of the browser, or shows it again. */
export const hideApp = (page: Page, isHidden: boolean) =>
  page.evaluate(isHidden => {
    Object.defineProperty(document, 'hidden', { value: isHidden, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isHidden);
