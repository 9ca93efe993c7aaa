/*
 * Follows purchases and sign-ups from the first tap to the receipt: credit, electricity,
 * insurance, a bank's top-up guide, a student's data plan and a club's fee. Most tests enter
 * through the Bills tab of the wallet and confirm with a PIN. What matters in many of them is that
 * money moves once, so they compare balances, ask for the same bill again, or come back as the
 * same user. Where an answer has to get lost, the fault is set before the payment is sent.
 */
import { expect, type Page, test } from './journey.ts';
import { press, signIn, typePin } from './steps.ts';

/**
 * Names match by part unless they are exact, so a longer tab name that contains this one would be
 * found too.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();

async function openBills(page: Page, address: string) {
  await page.goto(address);
  await signIn(page);
  await tab(page, 'Wallet');
  await tab(page, 'Bills');
}

/**
 * Expects the form with a number filled in, and goes back to it at the end, so it can run twice in
 * a row. Pages underneath may have a Back button as well; the last in the document is taken as
 * that of the page on top.
 */
async function buyCredit(page: Page) {
  await page.getByRole('button', { name: '25k Harga Rp 26.500' }).click();
  await press(page, 'Confirm');
  await typePin(page, '1234');
  await expect(page.getByRole('heading', { name: 'Payment Success Pulsa' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
}

test('phone credit is bought for a pasted number, and once more for the same one', async ({ page, address }) => {
  await openBills(page, address());
  await press(page, 'Pulsa');
  const field = page.getByLabel('Phone Number');
  await field.fill('+62 857-1234-5678');
  // The country code, the space and the dashes are gone; only the digits after +62 stay.
  await expect(field).toHaveValue('85712345678');
  await buyCredit(page);
  await buyCredit(page);
  await page.getByRole('button', { name: 'Back' }).last().click();
  // Two purchases at 26.500 take 53.000 from 2.450.000.
  await expect(page.getByText('2.397.000')).toBeVisible();
});

test('a token comes though the answer to its payment got lost, and is charged once', async ({
  page,
  address,
  control,
}) => {
  await openBills(page, address());
  await press(page, 'PLN');
  await page.getByLabel('Customer No').fill('531200012345');
  await press(page, 'Next');
  await page.getByRole('radio', { name: 'Rp 100.000' }).click();
  await control('faults', { match: 'POST /wallet/utilityPayment', times: 1, do: 'lose' });
  await press(page, 'BAYAR');
  await typePin(page, '1234');
  // A token has 20 digits, in five groups of four.
  await expect(page.getByText(/^(\d{4} ){4}\d{4}$/)).toBeVisible();
  await press(page, 'DONE');
  // One payment of 100.000 from 2.450.000. A repeated charge would leave 2.250.000.
  await expect(page.getByText('2.350.000')).toBeVisible();
});

test('a token whose end nobody knew shows as soon as the wallet finds it', async ({ page, address, control }) => {
  await openBills(page, address());
  await press(page, 'PLN');
  await page.getByLabel('Customer No').fill('531200012345');
  await press(page, 'Next');
  await page.getByRole('radio', { name: 'Rp 50.000' }).click();
  await control('faults', { match: 'POST /wallet/utilityPayment', times: 1, do: 'lose' });
  // The answer before the payment: afterwards the history fails while the app looks for the payment.
  const noted = page.waitForResponse(/biller\/checkActivities/);
  await press(page, 'BAYAR');
  await expect(page.getByRole('heading', { name: 'Enter PIN' })).toBeVisible();
  await noted;
  // With the answer to the payment lost, the app can learn its end only from the history. Four
  // failed requests make it admit that it doesn't know; a later one gets through and brings the
  // news.
  await control('faults', { match: 'GET /wallet/biller/checkActivities', times: 4, do: 'drop' });
  await typePin(page, '1234');
  // The message comes only after the app's own attempts to find the payment, which take longer
  // than an ordinary check waits.
  await expect(page.getByText(/isn't known yet whether Rp 50.000 reached PLN 531200012345/)).toBeVisible({
    timeout: 20_000,
  });
  await press(page, 'OK');
  await page.getByRole('button', { name: 'Back' }).last().click();
  // By now the payment's page has been left, so the news has to reach the user elsewhere in the
  // app.
  await expect(page.getByText('Rp 50.000 has reached PLN 531200012345.')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByText(/^(\d{4} ){4}\d{4}$/)).toBeVisible();
});

test('a bill is paid once, and then nothing is left to pay', async ({ page, address }) => {
  await openBills(page, address());
  // Asks for the bill of one customer from the list of bills, so the second call shows whether the
  // first payment was recorded.
  const ask = async () => {
    await press(page, 'PLN');
    await page.getByRole('radio', { name: 'POSTPAID' }).click();
    await page.getByLabel('Customer No').fill('531200012345');
    await press(page, 'Next');
  };
  await ask();
  await press(page, 'PAY');
  await typePin(page, '1234');
  await press(page, 'DONE');
  await ask();
  await expect(page.getByText('Tidak ada tagihan yang harus dibayar')).toBeVisible();
});

test('health insurance is paid for some months', async ({ page, address }) => {
  await openBills(page, address());
  await press(page, 'BPJS');
  await page.getByLabel('Nomor BPJS').fill('0001234567890');
  await press(page, 'Bulan: 1 Bulan');
  await page.getByRole('radio', { name: '3 Bulan' }).click();
  await press(page, 'CEK TAGIHAN');
  await press(page, 'Pay');
  await typePin(page, '1234');
  // The zeros in front are kept, which they wouldn't be if the number were handled as a numeric
  // value.
  await expect(page.getByText('NO VA : 0001234567890')).toBeVisible();
  // This is the balance from before the payment, which the receipt must not show as the current
  // one.
  await expect(page.getByText('Rp. 2450000')).toBeHidden();
});

test('the guide of a bank gives the number that its machine wants', async ({ page, context, address }) => {
  // Without these permissions the page's copy, or the reading of the clipboard at the end, could
  // be refused.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto(address());
  await signIn(page);
  await tab(page, 'Wallet');
  await tab(page, 'Top up');
  await press(page, 'BANK');
  await press(page, 'BCA');
  await tab(page, 'MOBILE BANKING');
  await page.getByRole('link', { name: /^Salin 856666\d{10}$/ }).click();
  await expect(page.getByText('Berhasil di salin')).toBeVisible();
  // The link's name begins with a word, but the clipboard may hold only the digits: 856666 and ten
  // more.
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^856666\d{10}$/);
});

test('a student gets the data plan, and isn’t offered it again', async ({ page, address }) => {
  await page.goto(address('kelmar'));
  await signIn(page);
  await press(page, 'Go to activation now');
  await page.getByLabel('Student ID').fill('12345678');
  await press(page, 'Activate');
  await press(page, 'Okay');
  await expect(page.getByText('You Have Activated Mobile Data Plan.')).toBeVisible();
  await press(page, 'Okay');
  // The wait is set up before the reload, so that a quick response isn't missed.
  const asked = page.waitForResponse(/planSubscription/);
  await page.reload();
  await asked;
  // A check for something hidden passes at once on a page that is still loading. The offer
  // therefore gets its answer and some time to appear before its absence counts.
  await page.waitForTimeout(2500);
  await expect(page.getByRole('button', { name: 'Go to activation now' })).toBeHidden();
});

test('a new member of the car club fills in the form and pays the fee, once', async ({ page, address }) => {
  const phone = '8199990001';
  await page.goto(address('lintro'));
  await signIn(page, phone);
  await page.getByLabel('First Name').fill('Rudi');
  await page.getByLabel('Last Name').fill('Hartono');
  await page.getByLabel('Email').fill('rudi@club.test');
  await page.getByLabel('License Plate Number').fill('B 1234 XY');
  await page.getByRole('checkbox').click();
  await press(page, 'Next');
  await page.getByRole('radio', { name: 'Internet Banking' }).click();
  await press(page, 'Next');
  // Hidden frames are passed over, so this is the frame in which the user pays.
  expect(await page.locator('iframe:not([hidden])').getAttribute('title')).not.toContain('bearer');
  await page.frameLocator('iframe:not([hidden])').getByRole('button', { name: 'Pay now' }).click();
  await expect(page.getByText('Transaksi Berhasil')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Submit' })).toBeVisible();

  // A page made by the browser itself gets a new context with no stored state, so what it knows of
  // the membership must come from the server. browser() can return null, hence the check.
  const again = await page.context().browser()?.newPage();
  if (!again) throw new Error('The browser has gone');
  await again.goto(address('lintro'));
  await signIn(again, phone);
  await expect(again.getByText('Membership Form')).toBeHidden();
  // The menu shows that the app is past the sign-in, so the missing fee below isn't due to an
  // empty page. It needs only to be in the document, not visible.
  await expect(again.getByRole('button', { name: 'Menu', exact: true }).first()).toBeAttached();
  await expect(again.getByText('Membership Fee Rp 1')).toBeHidden();
});
