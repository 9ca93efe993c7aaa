/*
 * Sends, requests and declines money in the wallet, and checks that a sum moves once even when
 * answers fail, the app restarts or two phones act together. Most tests begin with enter, which
 * ends on a loaded balance, and go on with fill, the send button and the PIN. The first user
 * starts with 2.450.000, from which the expected balances follow. Where an outcome is unclear, the
 * tests compare three views: the notice in the app, the number of payment requests in the log, and
 * the sandbox's ledger.
 */
import { expect, type Page, test } from './journey.ts';
import { hasRead, openFromDrawer, press, signIn, typePin } from './steps.ts';

const openWallet = (page: Page) => page.getByRole('tab', { name: /^(Wallet|Dompet)$/ }).click();

/**
 * Ends once a balance in whole thousands is shown, such as 2.450.000; a bare 0 doesn't match.
 * Later steps can thus rely on a wallet that has loaded.
 */
async function enter(page: Page, address: string, phone?: string) {
  await page.goto(address);
  await signIn(page, phone);
  await openWallet(page);
  await expect(page.getByText(/^\d[\d.]*\.000$/)).toBeVisible();
}

/** Chooses a person by their number, and types the amount. */
async function fill(page: Page, number: string, name: string, amount: string) {
  await page.getByLabel('Enter Phone no.').fill(number);
  await press(page, 'Next');
  await expect(page.getByText(name, { exact: true })).toBeVisible();
  // The amount is found by its zero text, so this works just on a form whose amount is still
  // untouched.
  await press(page, 'Rp. 0.00');
  // The keypad has one button for a digit: 75000 is pressed as 7, 5, 0, 0, 0.
  for (const digit of amount) await press(page, digit);
}

/**
 * Counts the requests sent, whatever became of them. A payment with a lost answer counts as 1, and
 * a second attempt would make it 2.
 */
const payments = (entries: { path: string }[]) => entries.filter(({ path }) => path === '/wallet/sendMoneyPay').length;

test('money reaches who it is for, and both balances and histories show it', async ({ page, browser, address }) => {
  await enter(page, address());
  await page.getByRole('tab', { name: 'History' }).click();
  await press(page, 'Transaction History');
  await page.getByRole('tab', { name: 'Send', exact: true }).click();
  await fill(page, '0811 0000 222', 'Budi Santoso', '75000');
  await expect(page.getByRole('button', { name: 'Rp. 75.000' })).toBeVisible();
  await page.getByLabel('Add Note').fill('Arisan Januari');
  await press(page, 'Send');
  await typePin(page, '1234');
  await expect(page.getByText('Money send successfuly')).toBeVisible();
  await press(page, 'OK');
  // 2.450.000 less 75.000. The receiver's 950.000 below is 875.000 plus the same sum.
  await expect(page.getByText('2.375.000')).toBeVisible();
  await page.getByRole('tab', { name: 'History' }).click();
  await expect(page.getByText('-Rp 75.000')).toBeVisible();

  // browser.newPage opens a context of its own, so both users stay signed in side by side.
  const budi = await browser.newPage();
  await enter(budi, address(), '8110000222');
  await expect(budi.getByText('950.000')).toBeVisible();
  await budi.getByRole('tab', { name: 'History' }).click();
  await press(budi, 'Transaction History');
  await expect(budi.getByText('+Rp 75.000')).toBeVisible();
});

test('a request from the form is paid from the other person’s history', async ({ page, browser, address }) => {
  // The asking side goes first, because the request must exist before the payer opens the received
  // ones.
  const budi = await browser.newPage();
  await enter(budi, address(), '8110000222');
  await budi.getByRole('tab', { name: 'Request Money' }).click();
  await fill(budi, '08110000111', 'Siti Aminah', '35000');
  await budi.getByLabel('Add Note').fill('Bensin');
  await press(budi, 'Request');
  await typePin(budi, '1234');
  await expect(budi.getByText('Requested money successfuly')).toBeVisible();
  await press(budi, 'OK');

  await enter(page, address());
  await page.getByRole('tab', { name: 'History' }).click();
  await press(page, 'Received Requests');
  await page.getByText('Received From: Budi Santoso').click();
  await press(page, 'Accept');
  await typePin(page, '1234');
  await expect(page.getByText('Money send successfuly')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByText('No Request History found.')).toBeVisible();
  // 2.450.000 less the 35.000 asked for.
  await expect(page.getByText('2.415.000')).toBeVisible();
});

test('money goes to a wallet by its owner’s e-mail address, and comes back to the amount', async ({
  page,
  address,
  log,
}) => {
  await enter(page, address());
  await page.evaluate(() => window.device?.visit('TransferTab'));
  await page.getByLabel('Email / OVRA ID').fill('budi@kavela.test');
  await press(page, 'PERIKSA');
  // The PIN helper types the amount here too, digit by digit.
  await typePin(page, '20000');
  await press(page, 'Lanjut');
  await expect(page.getByText('budi@kavela.test')).toBeVisible();
  await press(page, 'Kirim Sekarang');
  await typePin(page, '1234');
  await expect(page.getByText('Transfer Sukses')).toBeVisible();
  await press(page, 'Close');
  // With exact, a longer text such as "Rp 20.000" doesn't count; the amount has to stand alone.
  await expect(page.getByText('20.000', { exact: true })).toBeVisible();
  expect(payments(await log())).toBe(1);
});

test('a payment whose end got lost is cleared up after a restart, and leaves once', async ({
  page,
  address,
  control,
  log,
}) => {
  await enter(page, address());
  await fill(page, '0812 555 0101', 'Rina Wulandari', '120000');
  // The wallet pays, but its answer comes five seconds late, and is an error.
  const slow = { status: 503, delay: 5000 };
  await control('faults', { match: 'POST /wallet/sendMoneyPay', times: 1, do: slow });
  await press(page, 'Send');
  await typePin(page, '1234');
  // The wallet may go down only after the payment request is in the log. Taken down earlier, it
  // could stop the payment itself, and there would be no unclear end to test.
  await expect.poll(async () => payments(await log())).toBe(1);
  await control('faults', { match: 'wallet', do: 'down' });
  const unclear = "It isn't known yet whether Rp 120.000 reached Rina Wulandari. Check before you pay again.";
  // The wait must outlast the answer's delay of five seconds and the app's own attempts to find
  // out the result.
  await expect(page.getByText(unclear)).toBeVisible({ timeout: 30_000 });

  // The reload clears the page's memory, so the open payment shown next has to come from something
  // that was kept.
  await page.reload();
  await openWallet(page);
  await expect(page.getByText('Rp 120.000 to Rina Wulandari')).toBeVisible();
  await control('faults', { match: 'wallet', do: 'up' });
  // The app also looks by itself, and may be faster.
  const again = page.getByRole('button', { name: 'Check again', exact: true });
  // If the app was faster, the button is gone and the click times out. That is no failure: the
  // text expected next decides.
  await again.click({ timeout: 3000 }).catch(() => undefined);
  await expect(page.getByText('Rp 120.000 has reached Rina Wulandari.')).toBeVisible();
  // Still 1 after the restart and the check: finding out the result must not send the money again.
  expect(payments(await log())).toBe(1);
});

test('the end of a payment is told until it was read, also after a sign-out', async ({
  page,
  address,
  control,
  sandbox,
}) => {
  await enter(page, address());
  const send = async (sum: string) => {
    await fill(page, '0812 555 0102', 'Agus Pratama', sum);
    await press(page, 'Send');
  };
  // The payment itself comes 20 seconds late, which leaves time to sign out, sign in and try again
  // before it arrives.
  await control('faults', { match: 'POST /wallet/sendMoneyPay', times: 1, do: { late: 20_000 } });
  await send('60000');
  await typePin(page, '1234');
  const unclear = page.getByText(/^It isn't known yet whether Rp 60.000 reached Agus Pratama/);
  await expect(unclear).toBeVisible();
  await press(page, 'OK');
  await openFromDrawer(page, 'Logout');
  await signIn(page);
  await openWallet(page);
  await expect(page.getByText('Rp 60.000 to Agus Pratama')).toBeVisible();
  // The same person and sum again, this time without a PIN: the notice about the open payment has
  // to come before the PIN is asked for.
  await send('60000');
  await expect(unclear).toBeVisible();

  // The payment arrives while the notice is open; then the phone closes the app.
  const ledger = async () => (await fetch(`${sandbox.url}/sandbox/ledger`)).text();
  // 2.450.000 less 60.000, searched in the raw JSON. Watching the ledger instead of the page
  // leaves the open notice untouched until the money has moved.
  await expect.poll(ledger, { timeout: 30_000 }).toContain('"balance":2390000');
  const arrived = page.getByText('Rp 60.000 has reached Agus Pratama.');
  // Two restarts without an OK: having been shown once must not count as having been read.
  for (const _start of [1, 2]) {
    await page.reload();
    await expect(arrived).toBeVisible();
  }
  await press(page, 'OK');
  await hasRead(page);
  await page.reload();
  await openWallet(page);
  // Waiting for the balance first gives the next check its worth, since toBeHidden would pass at
  // once on a page that is still loading.
  await expect(page.getByText('2.390.000')).toBeVisible();
  await expect(arrived).toBeHidden();
});

test('a payment that was given up is told when it arrives after all', async ({ page, address, control }) => {
  await enter(page, address());
  await fill(page, '0812 555 0102', 'Agus Pratama', '60000');
  // Fifteen seconds leave room to give the payment up before it arrives; the last wait of 30
  // seconds covers the rest.
  await control('faults', { match: 'POST /wallet/sendMoneyPay', times: 1, do: { late: 15_000 } });
  await press(page, 'Send');
  await typePin(page, '1234');
  await press(page, 'OK');
  await press(page, 'Give up');
  await expect(page.getByText('Rp 60.000 to Agus Pratama')).toHaveCount(0);
  await expect(page.getByText('Rp 60.000 has reached Agus Pratama.')).toBeVisible({ timeout: 30_000 });
});

test('a request is paid once, whichever of two phones accepts it', async ({ page, browser, address, control }) => {
  const other = await browser.newPage();
  for (const phone of [page, other]) await enter(phone, address());
  const isKnown = (phone: Page) => phone.evaluate(() => Boolean(localStorage.getItem('phone.pushOwner')));
  // Both phones must be registered for pushes before the request is made, or one of them could
  // miss it.
  for (const phone of [page, other]) await expect.poll(() => isKnown(phone)).toBe(true);
  await control('money', { from: '8110000222', to: '8110000111', ask: true, amount: 35000, note: 'Bensin' });
  // Both phones show the open request before either accepts, so the second one acts on a view that
  // is out of date by then.
  for (const phone of [page, other]) {
    await press(phone, 'Budi Santoso');
    await press(phone, 'Next');
    await expect(phone.getByText('Budi Santoso has requested Rp.35000')).toBeVisible();
  }
  // The phones accept in turn, which settles who pays: the first one does, and the other learns
  // that the request is closed.
  for (const phone of [page, other]) {
    await press(phone, 'Accept');
    await typePin(phone, '1234');
  }
  await expect(page.getByText('Money send successfuly')).toBeVisible();
  await expect(other.getByText(/This request is no longer open/)).toBeVisible();
  for (const phone of [page, other]) await press(phone, 'OK');
  await expect(other.getByText('Budi Santoso has requested Rp.35000')).toBeHidden();
  // 35.000 is gone once. Paid twice, the balance would be 2.380.000.
  await expect(page.getByText('2.415.000')).toBeVisible();
});

test('somebody who asks for money takes no page away', async ({ page, address, control }) => {
  await enter(page, address());
  await fill(page, '0811 0000 222', 'Budi Santoso', '10000');
  await press(page, 'Send');
  // The PIN is left half typed while the request arrives. The other two digits complete it only if
  // the page and its first two digits are still there.
  await typePin(page, '12');
  await control('money', { from: '8125550102', to: '8110000111', ask: true, amount: 5000 });
  // Nothing should happen here, so there is no element to wait for, and a fixed pause gives the
  // request time to arrive.
  await page.waitForTimeout(500);
  expect(await page.evaluate(() => window.device?.hidesScreen)).toBe(true);
  await typePin(page, '34');
  await expect(page.getByText('Money send successfuly')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Agus Pratama', exact: true })).toBeVisible();
});

test('two quick taps on "Decline" decline one request', async ({ page, address, control, log }) => {
  // Two requests are needed: once the first is declined, the second can move up to the same place
  // on the screen.
  for (const amount of [35000, 36000])
    await control('money', { from: '8110000222', to: '8110000111', ask: true, amount, note: 'Bensin' });
  await enter(page, address());
  await press(page, 'Budi Santoso');
  await press(page, 'Next');
  const decline = page.getByRole('button', { name: 'Decline' });
  await expect(decline.nth(1)).toBeVisible();
  const before = await decline.count();
  const { x = 0, y = 0 } = (await decline.first().boundingBox()) ?? {};
  // The taps go to a fixed point, 20 pixels inside the first button, and not to a locator. The
  // second tap thus hits whatever lies there 250 ms later, as a finger would.
  for (const _tap of [1, 2]) {
    await page.mouse.click(x + 20, y + 20);
    await page.waitForTimeout(250);
  }
  // Counted against the number before the taps, while the log must hold exactly one answer.
  await expect(decline).toHaveCount(before - 1);
  const answered = (await log()).filter(({ path }) => path === '/wallet/updateRequest');
  expect(answered).toHaveLength(1);
});
