/*
 * Takes the scanner through codes that reach it in three ways: as a picture before the fake
 * camera, as text handed to `window.device`, and as an image file that the user picks. The tests
 * follow what a code opens, such as a payment at a shop, a transfer, a chat or the door of a
 * venue; one sends money to a bank with no code at all. `hold` sets what the camera sees before
 * the scanning user enters the app. Where an answer is lost or late, the app's words are compared
 * with the request log or followed until the payment is accounted for.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { cameraArgs, codePicture, countCameras, hold, nothing } from './film.ts';
import { expect, type Page, test } from './journey.ts';
import { press, signIn, typePin } from './steps.ts';

test.use({ launchOptions: { executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium', args: cameraArgs } });

/**
 * Waits for the scanner's hint first, so that a code isn't handed over before the scanner is on
 * the screen. The text goes straight to the device, with no picture to be read.
 */
async function scan(page: Page, code: string) {
  await expect(page.getByText('Hold the code inside the frame')).toBeVisible();
  await page.evaluate(text => window.device?.scan(text), code);
}
const openScanner = (page: Page) => page.getByRole('button', { name: 'Scan', exact: true }).first().click();
const balance = (page: Page, amount: string) => expect(page.getByText(amount, { exact: true })).toBeVisible();

async function choosePicture(page: Page, buffer: Buffer) {
  // The wait has to begin before the press, or the event could pass before anyone listens. It is
  // awaited afterwards, as the chooser doesn't open without the press.
  const choosing = page.waitForEvent('filechooser');
  await press(page, 'Picture');
  await (await choosing).setFiles({ name: 'code.gif', mimeType: 'image/gif', buffer });
}

async function enter(page: Page, address: string, phone?: string) {
  await page.goto(address);
  await signIn(page, phone);
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
}

test('a shop’s code before the camera is paid, once', async ({ page, address, log }) => {
  await hold(codePicture('OVRA:MERCHANT:1001'));
  await enter(page, address());
  await openScanner(page);
  await expect(page.getByText('Bandung')).toBeVisible();
  // The amount comes with this shop's code; the tests with code 1003 have to fill it in
  // themselves.
  await expect(page.getByLabel('Nominal')).toHaveValue('18000');
  await press(page, 'BAYAR SEKARANG');
  await typePin(page, '1234');
  await expect(page.getByText('Transaksi Berhasil')).toBeVisible();
  await press(page, 'Close');
  await page.getByRole('tab', { name: 'Wallet' }).click();
  await balance(page, '2.432.000');
  // One request in the log shows that the success on the screen wasn't reached by paying twice.
  expect((await log()).filter(({ path }) => path === '/wallet/code/paymentQR')).toHaveLength(1);
});

test('a payment at a shop whose answer got lost is found in the history', async ({ page, address, control, log }) => {
  await hold(nothing);
  await enter(page, address());
  await openScanner(page);
  await scan(page, 'OVRA:MERCHANT:1003');
  await page.getByLabel('Nominal').fill('42500');
  await control('faults', { match: 'POST /wallet/code/paymentQR', times: 1, do: 'lose' });
  await press(page, 'BAYAR SEKARANG');
  await typePin(page, '1234');
  await expect(page.getByText('Transaksi Berhasil')).toBeVisible();
  // The app reports success though its answer was lost, and the log holds a single payment. It
  // must have learned of the success in another way than by sending the payment again.
  expect((await log()).filter(({ path }) => path === '/wallet/code/paymentQR')).toHaveLength(1);
});

test('a refusal at a shop says that the first payment may still arrive, and then it is told', async ({
  page,
  address,
  control,
}) => {
  await hold(nothing);
  await enter(page, address());
  await openScanner(page);
  await scan(page, 'OVRA:MERCHANT:1003');
  await page.getByLabel('Nominal').fill('42500');
  const pay = async () => {
    await press(page, 'BAYAR SEKARANG');
    await typePin(page, '1234');
  };
  const match = 'POST /wallet/code/paymentQR';
  // The first payment is under way for 25 seconds, longer than the app waits before it says that
  // the outcome isn't known.
  await control('faults', { match, times: 1, do: { late: 25_000 } });
  await pay();
  await expect(page.getByText(/^It isn't known yet whether Rp 42.500 reached/)).toBeVisible();
  await press(page, 'OK');
  const responseMessage = { en: 'The system is busy', id: 'Sistem sedang sibuk' };
  // Replaces the delay with an immediate refusal for the second payment. The refusal settles that
  // one alone, so the message has to go on to say that the first is still open.
  await control('faults', { match, times: 1, do: { delay: 0, reply: { responseCode: '4999', responseMessage } } });
  await press(page, 'BAYAR SEKARANG');
  await press(page, 'Pay again');
  await typePin(page, '1234');
  await expect(page.getByText(/^The system is busy\s+It isn't known yet/)).toBeVisible();
  await press(page, 'OK');
  // Ten seconds are less than the 25 of the late payment; the rest has to pass during the steps
  // above. Shortening those steps can mean that this wait must grow.
  await page.waitForTimeout(10_000);
  // No PIN is typed this time: the press is answered with the news that the first payment has
  // arrived.
  await press(page, 'BAYAR SEKARANG');
  await expect(page.getByText('Rp 42.500 has reached Toko Buku Cahaya.')).toBeVisible();
});

test('a payment that got lost at a shop can be put away', async ({ page, address, control }) => {
  await hold(nothing);
  await enter(page, address());
  await openScanner(page);
  await scan(page, 'OVRA:MERCHANT:1003');
  await page.getByLabel('Nominal').fill('42500');
  // This payment doesn't turn up in the history, unlike one whose answer alone is lost. Its card
  // therefore stays in the wallet until the user hides it.
  await control('faults', { match: 'POST /wallet/code/paymentQR', times: 1, do: 'drop' });
  await press(page, 'BAYAR SEKARANG');
  await typePin(page, '1234');
  await expect(page.getByText(/^It isn't known yet whether Rp 42.500 reached/)).toBeVisible();
  await press(page, 'OK');
  await press(page, 'Back');
  await page.getByRole('tab', { name: 'Wallet' }).click();
  const card = page.getByText('Rp 42.500 to Toko Buku Cahaya');
  await expect(card).toBeVisible();
  await expect(page.getByText(/^Not in your history so far\. Ask the shop/)).toBeVisible();
  await press(page, 'Hide');
  await expect(card).toBeHidden();
});

test('one person’s drawn code leads another to them, with the name that the wallet knows', async ({
  page,
  browser,
  address,
}) => {
  // Three device pixels to each CSS pixel give the screenshot of the code nine times as many
  // pixels for the readers to work with. The page also gets a context of its own, so Budi's
  // session stays apart.
  const budi = await browser.newPage({ deviceScaleFactor: 3, viewport: { width: 412, height: 892 } });
  await enter(budi, address(), '8110000222');
  await budi.evaluate(() => window.device?.visit('MyQRCode'));
  const drawn = await budi.getByRole('img', { name: 'My QR Code' }).screenshot();
  const { resolve } = createRequire(__filename);
  // Hands the reader its WebAssembly file from the installed package, so it has nothing to fetch.
  // Copying into a new Uint8Array gives a buffer that holds exactly the bytes of the file, whereas
  // a Node Buffer may be a view into a larger one.
  const wasmBinary = new Uint8Array(readFileSync(resolve('zxing-wasm/reader/zxing_reader.wasm'))).buffer;
  prepareZXingModule({ overrides: { wasmBinary } });
  const [read] = await readBarcodes(new Uint8Array(drawn), { formats: ['QRCode'] });
  const blueToothId = expect.stringMatching(/^[\da-f-]{36}$/);
  // A reader independent of the app decodes the drawing. If it finds no code, parsing the empty
  // text throws and the test fails here.
  expect(JSON.parse(read?.text ?? '')).toMatchObject({ name: 'Budi Santoso', blueToothId, type: 'user' });

  // The very picture that Budi's phone drew is now held before the other user's camera.
  await hold(drawn);
  await enter(page, address());
  await openScanner(page);
  await press(page, 'Send Money');
  await expect(page.getByText('Budi Santoso')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Lanjut' })).toBeVisible();
});

test('the scanner gives way to what a code opens, and its camera goes off', async ({ page, address }) => {
  await hold(nothing);
  await enter(page, address());
  await page.evaluate(() => window.device?.visit('TransferTab'));
  await page.getByRole('tab', { name: 'Scan', exact: true }).click();
  await scan(page, 'OVRA:MERCHANT:1001');
  await expect(page.getByText('Warung Melati')).toBeVisible();
  // With no video element left, the scanner isn't running on behind the payment page.
  await expect(page.locator('video')).toHaveCount(0);

  await page.evaluate(() => window.device?.visit('QRCode'));
  // The code says just Budi, but the chat's heading below has to show Budi Santoso, so the name
  // can't have been taken from the code.
  await scan(page, '{"username":"628110000222","name":"Budi"}');
  await press(page, 'Start chat');
  await expect(page.getByText('Qr code is scanned please select options')).toBeHidden();
  await expect(page.locator('video')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Budi Santoso' })).toBeVisible();
});

test('the camera begins at the touch, and ends when the finger slides off the button', async ({ page, address }) => {
  await hold(nothing);
  // The counter has to be in the page before the app's own scripts run, so it is added before the
  // first `goto`.
  await page.addInitScript(countCameras);
  await enter(page, address());
  await page.getByRole('button', { name: 'Scan', exact: true }).first().hover();
  // Hovering alone must not start a camera; the press that follows makes the count 1.
  expect(await page.evaluate('camerasSoFar()')).toBe(0);
  await page.mouse.down();
  // Counts all cameras so far: this one closes after a second without its page, perhaps before the test looks.
  await expect.poll(() => page.evaluate('camerasSoFar()')).toBe(1);
  // The button is released somewhere else, so the browser sends it no click and the scanner
  // doesn't open. The camera that the touch started has to close all the same.
  await page.mouse.move(200, 600);
  await page.mouse.up();
  await expect.poll(() => page.evaluate('cameras()')).toBe(0);
  await expect(page.locator('video')).toHaveCount(0);
});

test('codes that lead nowhere say so, and the scanner goes on', async ({ page, address, sandbox }) => {
  await hold(nothing);
  await enter(page, address());
  await openScanner(page);
  const own = await (await fetch(`${sandbox.url}/pages/codes/siti.gif`)).arrayBuffer();
  // Goes through an unknown address, a text of 20,000 characters, valid JSON that is no usable
  // key, and a shop that has closed. The cases share one scanner, so a refusal that left it stuck
  // would fail the next round.
  for (const [code, text] of [
    ['https://example.com/win', 'Kode QR ini tidak dikenal'],
    ['x'.repeat(20_000), 'This is too long for a code.'],
    ['{"key":1}', /This key is damaged/],
    ['OVRA:MERCHANT:1004', 'Merchant ini sudah tutup'],
  ] as const) {
    await scan(page, code);
    await expect(page.getByText(text)).toBeVisible();
    // Sets the scanner going again; `scan` waits for its hint at the start of the next round.
    await press(page, 'Activate');
  }
  await choosePicture(page, Buffer.from(own));
  await expect(page.getByText('This is your own code.')).toBeVisible();
});

test('a refused camera can be allowed on the spot', async ({ page, address }) => {
  await hold(codePicture('OVRA:MERCHANT:1001'));
  await enter(page, address());
  // The permission is blocked before the scanner opens, so the camera is refused at the first
  // attempt.
  await page.evaluate(() => {
    if (window.device) window.device.permissions = { camera: 'blocked' };
  });
  await openScanner(page);
  await press(page, 'Go To Settings');
  await press(page, 'Allow all');
  // Nothing is pressed after the permission is given: the scanner has to start by itself and read
  // the code that the camera has been shown from the beginning.
  await expect(page.getByText('Warung Melati')).toBeVisible();
});

test('a venue lets in who has a key, and out again', async ({ page, address, sandbox }) => {
  await hold(nothing);
  await enter(page, address());
  const show = async (name: string) => {
    const picture = await fetch(`${sandbox.url}/pages/codes/${name}.gif`);
    await choosePicture(page, Buffer.from(await picture.arrayBuffer()));
  };
  await openScanner(page);
  // The key has to be imported first, since the check-in below depends on it. The import leaves
  // the scanner, which is why it is opened again, while check-in and check-out follow each other
  // without that.
  await show('key');
  await press(page, 'Import');
  await expect(page.getByText('Imported successfully')).toBeVisible();
  await openScanner(page);
  await show('checkIn');
  await expect(page.getByText('Scanned successfully at Check In')).toBeVisible();
  await show('checkOut');
  await expect(page.getByText('Scanned successfully at Check Out')).toBeVisible();
  expect(await page.locator('iframe:not([hidden])').count()).toBe(0);
});

test('money goes to a bank account, once, though the answer got lost', async ({ page, address, control, log }) => {
  await enter(page, address());
  await page.evaluate(() => window.device?.visit('TransferTab'));
  await page.getByRole('tab', { name: 'Bank' }).click();
  // Checking with an empty account number has to be stopped with a message before the real entry
  // begins.
  await press(page, 'PERIKSA');
  await expect(page.getByText('Please enter account number')).toBeVisible();
  await press(page, 'OK');
  await press(page, 'Bank Tujuan: BANK PANIN');
  await page.getByRole('radio', { name: 'Bank BCA', exact: true }).click();
  await page.getByLabel('No Rekening').fill('1234567890');
  await press(page, 'PERIKSA');
  // The amount is typed with the same helper as a PIN.
  await typePin(page, '50000');
  await press(page, 'Lanjut');
  await expect(page.getByText('Rp 6.500')).toBeVisible();
  await page.getByLabel('Catatan').fill('Arisan');
  await control('faults', { match: 'POST /wallet/transferPay', times: 1, do: 'lose' });
  await press(page, 'KIRIM SEKARANG');
  await typePin(page, '1234');
  await expect(page.getByText('Transfer sukses')).toBeVisible();
  const paid = (await log()).filter(({ path }) => path === '/wallet/transferPay');
  // The lost answer may not lead to a second transfer: the log has to hold one request, with the
  // amount and the note as they were entered.
  expect(paid).toHaveLength(1);
  expect(paid[0]?.body).toMatchObject({ amount: '50000', type: 'bankTransfer', remarks: 'Arisan' });
});
