/*
 * Buys travel policies and files claims through the app in a real browser, against the sandbox
 * that the fixtures hand to the tests. A test signs in with `start`, then either walks through the
 * wizard's forms or jumps into it with `visit` and the ready data in `abroad`. Faults are ordered
 * through `control` shortly before the press that sends the request concerned, because they wait
 * for the next match. What counts in the end is what the app tells the user and how often the
 * services were asked or hold a record.
 */
import { clientOf } from '../sandbox/testClient.ts';
import { at, list } from '../src/api/read.ts';
import { expect, type Page, test } from './journey.ts';
import { hasRead, press, signIn, typePin, visit, webPage } from './steps.ts';

const DAY = 86_400_000;
/**
 * Counts from the moment of the call in steps of 24 hours, so `date(5)` keeps the present time of
 * day.
 */
const date = (days: number) => new Date(Date.now() + days * DAY);
/**
 * Gives the UTC day as year, month and day. At 02:00 in a zone seven hours ahead, `dayOf(0)` is
 * still the day before, because it is 19:00 UTC.
 */
const dayOf = (days: number) => date(days).toISOString().slice(0, 10);

/**
 * Returns only when the home page shows its news, so that the next step doesn't press into a page
 * that is still signing in.
 */
async function start(page: Page, address: string, phone?: string) {
  await page.goto(address);
  await signIn(page, phone);
  await page.getByText('Latest News').waitFor();
}

/**
 * The field is found by a pattern, so whatever follows its label in the button's name doesn't
 * matter. The option must match exactly, as a longer option could contain the same words.
 */
async function choose(page: Page, field: RegExp, option: string) {
  await page.getByRole('button', { name: field }).click();
  await page.getByRole('radio', { name: option, exact: true }).click();
}

/**
 * Days must be given in rising order, since the calendar is only ever turned forward, and at most
 * one month for each day. On the 28th of a month with 30 days, 5 is the 3rd of the next month and
 * turns the page once; 9 is then the 7th and already in view.
 */
async function chooseDays(page: Page, ...days: number[]) {
  for (const day of days) {
    // A day's button is named by its full date, such as "Friday, March 7, 2025". The name is
    // formed in UTC to agree with `dayOf`.
    const name = new Intl.DateTimeFormat('en', { dateStyle: 'full', timeZone: 'UTC' }).format(date(day));
    const button = page.getByRole('button', { name, exact: true });
    // `isVisible` answers at once instead of waiting, so a day that isn't on the page is taken to
    // be in the next month.
    if (!(await button.isVisible())) await press(page, 'Next month');
    await button.click();
  }
}

async function fillIn(page: Page) {
  // A plain text matches any label that contains it, so "Name" alone would also find the
  // beneficiary's; the patterns pin the start of the label. `as const` keeps every pair a tuple,
  // without which the text could be a pattern too and `fill` wouldn't accept it.
  const texts = [
    [/^Name/, 'Siti Nur Aini'],
    [/^KTP/, '3273015203900001'],
    ['Email', 'siti@mail.id'],
    ['Handphone Number', '0811000011'],
    ['Address', 'Jl. Melati 5'],
    [/^Beneficiary Name/, 'Dodi'],
    ['Beneficiary Handphone', '0811000022'],
    ['Departure City', 'Bandung'],
  ] as const;
  for (const [label, text] of texts) await page.getByLabel(label).fill(text);
  // Only the year is chosen here; month and day stay as the picker offers them.
  await press(page, 'Date of Birth');
  await page.getByRole('radio', { name: '1990', exact: true }).click();
  await press(page, 'Confirm');
}

/** The wizard's data for a trip to Malaysia. */
const abroad = {
  ...{ country: 'Malaysia', countryCode: 'MY', travellers: 'Single', plan: 'Gold' },
  ...{ selectedStartDate: dayOf(5), selectedEndDate: dayOf(9), dob: '1988-02-03T10:00:00Z' },
  ...{ name: 'Budi Santoso', numId: '3273010302880003', email: 'budi@mail.id', phone: '0811000033' },
  ...{ address: 'Jl. Kenanga 7', bName: 'Rina', bPhone: '0811000044', departureCity: 'Solo' },
};

// Goes from the choice of a country to the policy number, with a step back, a restart and the back
// key in between. The later checks depend on the exact values typed earlier, above all the changed
// email and the second traveller's id.
test('two people are insured as they were typed in, whatever comes between', async ({ page, address }) => {
  await start(page, address('fenvik'));
  await press(page, 'Travel');
  await press(page, 'Next Page');
  await page.getByLabel('Search country...').fill('indo');
  await press(page, 'Indonesia');
  await choose(page, /^Number of Traveller/, 'Duo');
  await press(page, 'Next');
  await chooseDays(page, 5, 9);
  await press(page, 'Next');
  await fillIn(page);
  await press(page, 'Next');
  await page.getByLabel('name:').fill('Dodi');
  await page.getByLabel('id:').fill('3273011203880002');

  // Going back to change the first person must not cost what was typed for the second, whose form
  // is left before it is complete.
  await press(page, 'Back');
  await page.getByLabel('Email').fill('aini@mail.id');
  await press(page, 'Next');
  await expect(page.getByLabel('id:')).toHaveValue('3273011203880002');

  // The phone closes the app a moment after the last letter.
  await page.waitForTimeout(1500);
  await page.reload();
  await press(page, 'Travel');
  await press(page, 'Next Page');
  // The same two presses that began the wizard now lead straight to the half-finished form, so the
  // draft outlived the restart, with the newer email and not the one from `fillIn`.
  await expect(page.getByLabel('Email')).toHaveValue('aini@mail.id');
  await press(page, 'Next');
  await expect(page.getByLabel('name:')).toHaveValue('Dodi');
  await press(page, 'Next');

  await page.getByRole('radio', { name: 'Yes' }).click();
  await press(page, 'Next page');
  await page.getByRole('radio', { name: 'Yes' }).click();
  await page.getByRole('checkbox').click();
  await press(page, 'Check out');
  await expect(page.getByText('Extreme Activity loss Insurance')).toBeVisible();
  await press(page, 'Pay now');
  await page.getByRole('radio', { name: 'OVRA' }).click();
  await expect(page.getByText('123.725')).toBeVisible();
  await press(page, 'Purchase Now');
  await press(page, 'YES');
  await typePin(page, '1234');
  await expect(page.getByText(/^Your Policy Number TR-/)).toBeVisible();

  // The back key returns to the payment step, where the paid trip must not be payable a second
  // time.
  await page.evaluate('device.back()');
  await expect(page.getByRole('button', { name: 'Purchase Now' })).toBeDisabled();
  await visit(page, 'TravelInfo');
  await hasRead(page);
  await page.reload();
  // 2.326.275 and the price of 123.725 add up to 2.450.000, which fits a wallet that was charged
  // once.
  await page.getByText('2.326.275').waitFor();
  await press(page, 'Travel');
  await press(page, 'Next Page');
  // Here the wizard starts at the country again, whereas before the purchase it resumed at the
  // form. A paid trip therefore leaves no draft behind.
  await expect(page.getByLabel('Search country...')).toBeVisible();
});

// The payment is carried out but its answer gets lost, and the list that could tell the outcome
// fails as well. The app has to admit that it doesn't know, and find the policy by itself after a
// restart without paying again.
test('a policy whose answer is lost is paid once, and told after the next start', async ({
  page,
  address,
  control,
  log,
}) => {
  await start(page, address('fenvik'), '8110000222');
  // Skips the forms by handing over their data. The list of further travellers is empty because
  // the trip is for a single person.
  await visit(page, 'InsuranceData', { info: abroad, secondary: [] });
  await page.getByRole('radio', { name: 'Yes' }).click();
  await press(page, 'Next page');
  await expect(page.getByText('Coverage $2,40')).toBeVisible();
  // More than one "Yes" can be on the page at this step, and a click on several matches would
  // fail, hence the first.
  await page.getByRole('radio', { name: 'Yes' }).first().click();
  await page.getByRole('checkbox').click();
  await press(page, 'Check out');
  await press(page, 'Pay now');
  await page.getByRole('radio', { name: 'OVRA' }).click();
  await press(page, 'Purchase Now');
  await expect(page.getByText(/^Proceed to pay \$19,19 using ovra wallet\?/)).toBeVisible();
  // Both faults must be in place before the PIN is typed, since that sends the payment. One lost
  // answer is enough, but the list has to fail repeatedly, or the app would learn the outcome from
  // it at once.
  await control('faults', { match: 'POST /insurance/h2h/createInsurance', times: 1, do: 'lose' });
  await control('faults', { match: 'GET /insurance/list', times: 5, do: { status: 502, reply: {} } });
  await press(page, 'YES');
  await typePin(page, '1234');
  await expect(page.getByText(/^It isn't known yet whether your travel insurance was paid/)).toBeVisible({
    timeout: 20_000,
  });
  await page.reload();
  // Those of the five failures that weren't used up before the reload still hit the app now, so it
  // gets more time to find the policy.
  await expect(page.getByText(/^Your Policy Number TR-/)).toBeVisible({ timeout: 20_000 });
  await press(page, 'OK');
  await press(page, 'Menu');
  await expect(page.getByText('567.960')).toBeVisible();
  // Counts requests and not policies: even a repeat that the service would recognise makes this
  // fail.
  expect((await log()).filter(({ path }) => path === '/insurance/h2h/createInsurance')).toHaveLength(1);
});

/**
 * Presses inside the payment page and not in the app around it. The two can have buttons of the
 * same name, such as "Pay now".
 */
const outcome = (page: Page, name: string) => webPage(page).getByRole('button', { name, exact: true }).click();

// First a payment fails and may be tried again; then one succeeds without the app being told.
// Leaving the page has to make the app look up the outcome itself.
test('users who leave the payment page after paying read of their policy, and can’t pay it again', async ({
  page,
  address,
}) => {
  await start(page, address('fenvik'), '8110000222');
  await visit(page, 'InsuranceData', { info: abroad, secondary: [] });
  await press(page, 'Pay now');
  await page.getByRole('radio', { name: 'Credit Card' }).click();
  await press(page, 'Purchase Now');
  await outcome(page, 'the payment fails');
  await expect(page.getByText('Failed')).toBeVisible();

  await press(page, 'Purchase Now');
  // `page.frames()` below doesn't wait, so the amount has to be visible first to be sure that the
  // payment page is loaded.
  await webPage(page).getByText('$17.02').waitFor();
  // The payment is made in the page, but its message to the app never comes.
  const frame = page.frames().find(each => each.url().includes('/insurance/createInsurance'));
  // Runs inside the frame, so `location.href` is the payment's own address. Without a frame
  // nothing is paid, and the wait for the policy number fails.
  await frame?.evaluate(() => fetch(location.href, { method: 'POST' }));
  await press(page, 'Back');
  await expect(page.getByText(/^Your Policy Number TR-/)).toBeVisible({ timeout: 20_000 });
  await press(page, 'OK');
  // The back key has to lead home and not to the payment step, where the policy could be bought
  // again.
  await page.evaluate('device.back()');
  await expect(page.getByText('Latest News')).toBeVisible();
});

// This time the page's message does reach the app. Leaving must then go straight home, and the
// policy is listed once.
test('a payment that its page has settled isn’t asked about again', async ({ page, address }) => {
  await start(page, address('fenvik'), '8110000222');
  await visit(page, 'InsuranceData', { info: abroad, secondary: [] });
  await press(page, 'Pay now');
  await page.getByRole('radio', { name: 'BNI' }).click();
  await press(page, 'Purchase Now');
  await outcome(page, 'Pay now');
  await expect(page.getByText('For more details please check insurance list.')).toBeVisible();
  await page.evaluate('device.back()');
  await expect(page.getByText('Latest News')).toBeVisible();
  await press(page, 'Polis Saya');
  await expect(page.getByText('Name : Budi Santoso')).toHaveCount(1);
});

test('a trip has the price of its own plan or none, and can’t begin yesterday', async ({ page, address, control }) => {
  // Sets the clock before the app loads, two minutes before midnight at +07:00, so that a trip
  // that begins today is still allowed.
  await page.clock.install({ time: new Date(`${dayOf(0)}T23:58:00+07:00`) });
  await start(page, address('fenvik'), '8110000222');
  await control('faults', { match: 'GET /insurance/plans', times: 1, do: 'drop' });
  const trip = { ...abroad, plan: 'Diamond', selectedStartDate: dayOf(0), selectedEndDate: dayOf(4) };
  // The data carries an answer for Gold while the trip's plan is Diamond. A price taken from it
  // would belong to another plan, so the app must load the prices anew and, when that fails, show
  // none.
  await visit(page, 'InsuranceData', { info: { ...trip, response: { plan: 'Gold', plans: [] } }, secondary: [] });
  await press(page, 'Pay now');
  await expect(page.getByText(/^The prices couldn’t be loaded/)).toBeVisible();
  await press(page, 'OK');
  await press(page, 'Pay now');
  await expect(page.getByText('$31,50').first()).toBeVisible();
  await page.getByRole('radio', { name: 'Credit Card' }).click();

  // Five minutes later it is 00:03 at +07:00 and the first day has become yesterday. In UTC it is
  // 17:03 of the same day, so a check by the UTC day would miss it.
  await page.clock.fastForward('05:00');
  await press(page, 'Purchase Now');
  await expect(page.getByText('Please select journey date range')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Next month' })).toBeVisible();
  // No day may stay selected, or the user could go on with the dates that were just refused.
  await expect(page.getByRole('button', { pressed: true })).toHaveCount(0);
});

/**
 * The wait for the file dialog has to begin before the click that opens it, otherwise the event
 * could pass unnoticed. It ends when the file is listed under its name, so a following step can
 * rely on the document being there.
 */
async function attach(page: Page, name: string, mimeType: string, buffer: Buffer) {
  const dialog = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: /^(Browser|Upload Dokumen Klaim)$/ }).click();
  await (await dialog).setFiles({ name, mimeType, buffer });
  await press(page, 'YES');
  await page.getByRole('button', { name, exact: true }).waitFor();
}

/**
 * Two fields carry the label "Nama", so they are told apart by their order on the form.
 */
async function fillInClaim(page: Page) {
  await page.getByLabel('Nomor Polis').fill('TR-2412-100231');
  await page.getByLabel('Nama').first().fill('Siti Aminah');
  await page.getByLabel('Handphone Number').fill('0811000011');
  await page.getByLabel('Nama').last().fill('Dodi');
  await page.getByRole('checkbox').click();
}

// Sends a claim with a PDF and a photo while the first answer is lost. The user must see only the
// success, and the insurer must have one claim.
test('a claim arrives once, with its documents', async ({ page, address, control, sandbox }) => {
  await start(page, address('fenvik'));
  await press(page, 'e-Claim');
  await press(page, 'Travel Insurance');
  // A real PDF from the sandbox is needed, because its pages are shown as pictures further down.
  const checklist = await (await fetch(`${sandbox.url}/service/files/checklist_claim_document.pdf`)).arrayBuffer();
  await attach(page, 'KWITANSI RS.PDF', 'application/pdf', Buffer.from(checklist));
  const photo = await page.screenshot({ type: 'jpeg' });
  await attach(page, 'luka.jpg', 'image/jpeg', photo);
  await press(page, 'KWITANSI RS.PDF');
  await expect(page.getByRole('img', { name: /Dokumen klaim/ }).first()).toBeVisible();
  await press(page, 'Back');

  await fillInClaim(page);
  await control('faults', { match: 'POST /insurance/claim', times: 1, do: 'lose' });
  await press(page, 'File a claim');
  await expect(page.getByText(/^Data klaim Telah Berahsil/)).toBeVisible();
  await page.evaluate('device.back()');
  await expect(page.getByRole('button', { name: 'File a claim' })).toBeDisabled();
  await press(page, 'Back');
  await press(page, 'Claim Status');
  // One of the three is the new claim; a second copy of it would make four.
  await expect(page.getByText('Name : Siti Aminah')).toHaveCount(3);
});

// The first sending is held for nine seconds, longer than the app waits. An unchanged claim may
// then be sent again without risk of a double, while a changed one could end up beside the first.
test('a claim without an answer can be sent again, and is filed once', async ({ page, address, control, sandbox }) => {
  await start(page, address('fenvik'));
  await press(page, 'e-Claim');
  await press(page, 'Travel Insurance');
  await attach(page, 'luka.jpg', 'image/jpeg', await page.screenshot({ type: 'jpeg' }));
  await fillInClaim(page);
  await control('faults', { match: 'POST /insurance/claim', times: 2, do: { late: 9000 } });
  await press(page, 'File a claim');
  await expect(page.getByText('as long as you change nothing, it is filed only once')).toBeVisible();

  // Another phone number makes it a different claim, so the app has to warn first. Putting the old
  // number back makes it the same claim again, and it goes out without that question.
  await page.getByLabel('Handphone Number').fill('0899000099');
  await press(page, 'File a claim');
  await expect(page.getByText('both can be there')).toBeVisible();
  await press(page, 'Don’t send');
  await page.getByLabel('Handphone Number').fill('0811000011');
  await press(page, 'File a claim');
  await expect(page.getByText(/^Data klaim Telah Berahsil/)).toBeVisible();

  // Asks the service directly with a client of its own, so the count doesn't depend on what the
  // app shows.
  const insurer = clientOf(() => sandbox);
  const { market } = await insurer.signIn('8110000111');
  // Waits as long as the fault holds a claim back, so that late copies have arrived before the
  // claims are counted.
  await new Promise(resolve => setTimeout(resolve, 9000));
  const { reply } = await insurer.ask('GET', '/service/market/insurance/claim/list', undefined, market);
  expect(list(at(reply, 'claimInsurances'))).toHaveLength(3);
});
