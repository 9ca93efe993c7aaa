/*
 * Follows tracing from switching it on to warning, reporting, backup and restart, with
 * `window.device` in the page playing the phone. `enter` signs in and `takePart` then starts the
 * service; tests that need a running service call them in this order. The id on air tells whether
 * tracing runs: it is empty while it is off. Results are checked on the page, on the device, or at
 * the service through `log` and the sandbox, depending on where a mistake would show.
 */
import { keyFrom } from '../src/tracing/signing.ts';
import { codePicture } from './film.ts';
import { expect, type Page, test } from './journey.ts';
import { openFromDrawer, press, signIn } from './steps.ts';

async function enter(page: Page, address: string, phone?: string) {
  await page.goto(address);
  await signIn(page, phone);
  // Waits for a tab that not every edition has, so this helper suits editions with News and
  // health.
  await expect(page.getByRole('tab', { name: 'News and health' })).toBeVisible();
}

/** Switches tracing on, and returns the id that others see. */
async function takePart(page: Page) {
  await page.evaluate(() => window.device?.visit('StartSentroService'));
  await press(page, 'Start Sentrova Service');
  await press(page, 'Go to your Sentrova Dashboard');
  await expect(page.getByText('Bluetooth Scanning is On')).toBeVisible();
  // The fallback to an empty string keeps the poll below waiting if there is no device;
  // `undefined` would pass as an id.
  const id = () => page.evaluate(() => window.device?.onAir() ?? '');
  await expect.poll(id, { timeout: 15_000 }).not.toBe('');
  return id();
}

const warnings = (page: Page) =>
  page.evaluate(() => window.device?.notifications().filter(({ title }) => title === 'Alert').length);

test('a phone near somebody with symptoms warns its user, and tracing that is switched off stays off', async ({
  page,
  browser,
  address,
}) => {
  // A context of its own has separate storage, so this page acts as a second phone with another
  // user.
  const budi = await (await browser.newContext({ locale: 'en-US' })).newPage();
  await Promise.all([enter(page, address()), enter(budi, address(), '8110000222')]);
  // The results come in the order of the calls, so the first is the id of the second phone. The
  // other one isn't needed.
  const [budisId] = await Promise.all([takePart(budi), takePart(page)]);

  await budi.getByRole('button', { name: 'Report Test & Symptoms' }).click();
  await press(budi, 'Report symptoms');
  await budi.getByRole('checkbox', { name: 'Dry cough' }).click();
  await press(budi, 'Date first symptoms was noticed');
  await press(budi, 'Confirm');
  await press(budi, 'Submit');
  await press(budi, 'Agree & Submit');
  await expect(budi.getByText('Anonymously saved Data.')).toBeVisible();
  // The second phone is gone from here on. The warning has to come from its stored report and the
  // beacon set below.
  await budi.context().close();

  // The function runs in the page and can't see `budisId`, so the id is handed over as an
  // argument.
  await page.evaluate(uuid => {
    // The id is sent in capitals, so the warning must not depend on the case of the letters. The
    // distance comes back as "1.25 m" on the page.
    const beacon = { uuid: uuid.toUpperCase(), major: 0, minor: 0, rssi: -60, distance: 1.25, proximity: 'near' };
    if (window.device) window.device.beacons = [beacon];
  }, budisId);
  await expect.poll(() => warnings(page), { timeout: 30_000 }).toBe(1);
  await expect(page.getByText('1.25 m')).toBeVisible();

  // From here the fingerprint check fails, so the report page must stay closed and its status
  // heading must not appear.
  await page.evaluate(() => {
    if (window.device) window.device.fingerprint = 'failed';
  });
  await page.getByRole('button', { name: 'Report Test & Symptoms' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('couldn’t check that it is you');
  await press(page, 'OK');
  await expect(page.getByText('Your Current Status')).toHaveCount(0);

  await page.getByRole('switch').click();
  await expect(page.getByText('Bluetooth Scanning is Off')).toBeVisible();
  expect(await page.evaluate(() => window.device?.onAir())).toBe('');
  // The reload stands for a restart: the choice to switch off has to be read from storage, and
  // nothing may start by itself.
  await page.reload();
  await page.getByRole('tab', { name: 'News and health' }).click();
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await expect(page.getByText('Bluetooth Scanning is Off')).toBeVisible();
  // Longer than it would take to start.
  await page.waitForTimeout(4000);
  expect(await page.evaluate(() => window.device?.onAir())).toBe('');
});

test('fields of a health record that couldn’t be loaded keep their stored values', async ({
  page,
  address,
  control,
  log,
}) => {
  await enter(page, address());
  await takePart(page);
  const open = () => page.getByRole('button', { name: 'Report Test & Symptoms' }).click();
  const choose = async (condition: string) => {
    await press(page, 'Underlying medical conditions');
    await page.getByRole('checkbox', { name: condition }).click();
    await press(page, 'Done');
  };
  await open();
  // This first save goes through undisturbed, so the service holds a zip code that is never typed
  // again.
  await page.getByLabel('Enter your zip code').fill('40115');
  await choose('Diabetese');
  await press(page, 'Done');
  await press(page, 'OK');

  // The form now opens without its stored values, and a plain save would overwrite them with empty
  // fields.
  await control('faults', { match: 'POST /sentrova/v1/getReportData', times: 1, do: 'drop' });
  await open();
  await expect(page.getByText('Failed to get data')).toBeVisible();
  await press(page, 'OK');
  await choose('Liver disease');
  await control('faults', { match: 'POST /sentrova/v1/healthStatus', times: 1, do: 'lose' });
  await press(page, 'Done');
  await expect(page.getByText('Anonymously saved Data.')).toBeVisible();
  // The log also holds the first save, so the last entry is taken.
  const saved = (await log()).filter(({ path }) => path === '/sentrova/v1/healthStatus').at(-1)?.body;
  // The zip code wasn't entered the second time, so it can be in this request only if the app
  // brought in the stored value.
  expect(JSON.stringify(saved)).toContain('40115');
  expect(JSON.stringify(saved)).toContain('Liver disease');
});

test('a key is saved as a picture, and one from another phone brings its results', async ({
  page,
  address,
  sandbox,
}) => {
  await enter(page, address());
  await takePart(page);
  await page.getByRole('button', { name: 'Backup your Private key' }).click();
  await press(page, 'Download');
  await press(page, 'Okay');
  const files = await page.evaluate(async () => (await window.device?.files())?.map(({ path }) => path));
  expect(files).toContain('/storage/emulated/0/Pictures/key.png');

  // Fixed bytes give the same key on each run, and one that doesn't come from this phone.
  const key = keyFrom(new Uint8Array(32).fill(43));
  await page.evaluate(() => window.device?.visit('PrivateKey', { from: 'sideBar' }));
  await press(page, 'Import private key');
  // Listens before the press, since the file chooser could open before a later wait began.
  const choosing = page.waitForEvent('filechooser');
  await press(page, 'Picture');
  const buffer = codePicture(JSON.stringify({ key, privateKey: { data: [] } }));
  await (await choosing).setFiles({ name: 'key.gif', mimeType: 'image/gif', buffer });
  await expect(page.getByText('Imported successfully')).toBeVisible();
  // The phone registers its id again, with the new key.
  const addresses = async () => JSON.stringify(await (await fetch(`${sandbox.url}/sandbox/tracing`)).json());
  // Polled, because the message about the import doesn't tell whether the service already knows
  // the new address.
  await expect.poll(addresses).toContain(key.address);
});

test('tracing goes on after a restart where no page tells of it, and ends where it began', async ({
  page,
  address,
}) => {
  await page.goto(address('lintro'));
  await signIn(page);
  // `enter` would wait for News and health, so this test signs in by itself and waits for Social.
  await expect(page.getByRole('tab', { name: 'Social' })).toBeVisible();
  await page.evaluate(() => window.device?.visit('StartSentroService'));
  await press(page, 'Start Sentrova Service');
  // The name stops before "On" or "Off", so the same locator finds the switch in either state.
  const scanning = page.getByRole('switch', { name: 'Bluetooth Scanning is' });
  await expect(scanning).toBeChecked();
  const onAir = () => page.evaluate(() => window.device?.onAir());
  await page.reload();
  await expect.poll(onAir, { timeout: 20_000 }).not.toBe('');
  await openFromDrawer(page, 'Import Private key');
  await scanning.click();
  await expect.poll(onAir).toBe('');
});

test('late case figures hold up no switch', async ({ page, address, control }) => {
  await control('faults', { match: 'GET /social/statistics', times: 1, do: { delay: 6000 } });
  await enter(page, address());
  await page.getByRole('tab', { name: 'News and health' }).click();
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  // Four seconds is less than the delay of six, so a page that held back the button until the
  // figures came would be too late. The last line then shows that the figures still arrive.
  await expect(page.getByRole('button', { name: /^Activate Sentrova/ })).toBeVisible({ timeout: 4000 });
  await expect(page.getByText('6647104')).toBeVisible();
});
