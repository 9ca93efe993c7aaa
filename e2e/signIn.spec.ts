/*
 * Takes users through signing in, from the phone number to the home, in several editions of the
 * app and with services that fail on the way. The name given to address picks the edition; control
 * prepares users and faults in the sandbox, and log tells which requests arrived there. A fault
 * has to be set before the step that sends its request. Where the steps between number and code
 * matter, the tests take them one by one, otherwise signIn does them together. The last test
 * starts from a finished login and looks at settings that are changed in quick succession.
 */
import type { Route } from '@playwright/test';
import { expect, test } from './journey.ts';
import { atSignIn, openFromDrawer, press, signIn, storedNames, typePin } from './steps.ts';

test('a known user signs in, keeps the language, and leaves nothing behind', async ({
  page,
  address,
  log,
  control,
}) => {
  await page.goto(address());
  await expect(page.getByRole('img', { name: 'Novaren' })).toHaveCount(1);
  // Typed the way people write it, with a leading zero, a space and a dash. The request below must
  // carry +628110000111, and the same digits without the plus as the user's name.
  await page.getByLabel('Phone no.').fill('0811 0000-111');
  await page.getByRole('button', { name: /6 digit/ }).click();
  // The countdown may already be running when it is read, so 03:00 and 02:50 to 02:59 are all
  // right.
  await expect(page.getByRole('timer')).toHaveText(/^0(3:00|2:5\d)$/);
  expect((await log()).find(({ path }) => path === '/api/v1/createOtp')?.body).toEqual({
    phone: '+628110000111',
    userName: '628110000111',
    appName: 'ovra',
    version: 'v2',
  });

  const code = page.getByRole('textbox');
  await code.fill('654321');
  await expect(page.getByText('Incorrect OTP code')).toBeVisible();
  await expect(code).toHaveValue('654321');
  // The app takes 123456 out of the whole sentence. Filling the field is enough to send the code;
  // no button is pressed.
  await code.fill('Your code is 123456.');

  await openFromDrawer(page, 'Settings');
  await page.getByRole('button', { name: 'App Language' }).click();
  await page.getByRole('button', { name: /^App Language:/ }).click();
  await page.getByRole('radio', { name: /Bahasa/ }).click();
  // The new language holds at once, so the button for going back already has its Indonesian name.
  // After the reload below, 'Keluar' shows that the choice was kept.
  await press(page, 'Kembali');
  await expect(page.getByRole('heading', { name: 'Pengaturan', exact: true })).toBeVisible();

  await page.reload();
  // With the chat service down, its login can't be ended there. The user must get out all the
  // same, and one entry stays behind as a reminder.
  await control('faults', { match: 'chat', do: 'down' });
  await openFromDrawer(page, 'Keluar');
  await atSignIn(page);
  // Only the login that the chat service has still to end.
  expect(await storedNames(page)).toEqual(['leftLogins']);
  // Nothing is pressed from here on: the app has to end the old login by itself once the service
  // is back, and then remove the entry. That takes a while, hence the poll.
  await control('faults', { match: 'chat', do: 'up' });
  await expect.poll(() => storedNames(page)).toEqual([]);
});

test('a new user opens a wallet on the way, also when the line breaks', async ({ page, address, log, control }) => {
  await page.goto(address('morv'));
  await signIn(page, '+62 812-3456-7890');
  // The form is confirmed while empty, and then again after each correction, because it names one
  // problem at a time: first the name, then the email address, then the terms.
  await press(page, 'Confirm');
  await expect(page.getByText('Masukan nama depan anda')).toBeVisible();
  await page.getByLabel('First Name').fill('Rina');
  await page.getByLabel('Last Name').fill('Wati');
  await page.getByLabel('Email address').fill(' rina@kavela.example ');
  await press(page, 'Confirm');
  await expect(page.getByText('Invalid email address')).toBeVisible();
  // Still has spaces around it. They must be gone in the request that is checked at the end.
  await page.getByLabel('Email address').fill(' rina@kavela.id ');
  await press(page, 'Confirm');
  await expect(page.getByText('Please check terms & condition')).toBeVisible();
  await page.getByRole('checkbox').click();

  // The line repeats the request with the code, which counts only once.
  await control('faults', { match: 'POST /wallet/verifyOtp', times: 1, do: 'twice' });
  await press(page, 'Confirm');
  await press(page, 'Okay');
  await typePin(page, '1234');
  await expect(page.getByText('We have sent a code to rina@kavela.id')).toBeVisible();
  await press(page, 'Okay');
  await typePin(page, '1234');
  // Without exact, 'PIN' would also match 'Confirmation PIN'.
  await page.getByLabel('PIN', { exact: true }).fill('1234');
  // Two digits are swapped, so 1243 differs from 1234 though the length is right. Correcting this
  // one field is enough afterwards.
  await page.getByLabel('Confirmation PIN').fill('1243');
  await press(page, 'SEND');
  await expect(page.getByText('Entered pin and confirm pin are not same')).toBeVisible();
  await press(page, 'OK');
  await page.getByLabel('Confirmation PIN').fill('1234');
  await press(page, 'SEND');

  // The name is saved while its answer gets lost, and the user must reach the home nevertheless.
  await control('faults', { match: 'POST /api/v1/setName', times: 1, do: 'lose' });
  await press(page, 'Okay');
  await expect(page.getByRole('button', { name: 'Menu', exact: true })).toBeVisible();
  // Takes the last such request, in case the app sent the name more than once.
  expect((await log()).findLast(({ path }) => path === '/api/v1/setName')?.body).toEqual({
    firstName: 'Rina',
    lastName: 'Wati',
    name: 'Rina Wati',
    email: 'rina@kavela.id',
    version: 'v2',
  });
});

test('a user whose number can have no wallet comes in without one, and is asked only once', async ({
  page,
  address,
}) => {
  // Used for both logins, since the country has to be chosen again after the logout.
  const signInFromMalaysia = async () => {
    await page.getByRole('button', { name: /^Country/ }).click();
    await page.getByRole('searchbox').fill('malay');
    await page.getByRole('radio', { name: 'Malaysia: +60' }).click();
    await signIn(page, '+60 12-345 6789');
  };
  await page.goto(address());
  await signInFromMalaysia();
  await page.getByLabel('First Name').fill('Nur');
  await page.getByLabel('Last Name').fill('Aisyah');
  await page.getByLabel('Email address').fill('nur@kavela.id');
  await page.getByRole('checkbox').click();
  await press(page, 'Confirm');
  await press(page, 'Okay');
  await typePin(page, '1234');
  await expect(page.getByText('Maaf! Anda tidak dapat menggunakan dompet.')).toBeVisible();
  await press(page, 'Continue without a wallet');

  await press(page, 'OK');
  await openFromDrawer(page, 'Logout');
  await signInFromMalaysia();
  // The second login goes straight to this note and the home. If the app asked for the name or the
  // wallet again, the button wouldn't turn up and the test would fail. As OK was also the last
  // button pressed, press waits a little before it.
  await press(page, 'OK');
  await expect(page.getByRole('button', { name: 'Menu', exact: true })).toBeVisible();
});

test('a code can be asked for three times more', async ({ page, address, log }) => {
  // Has to come before the page is opened, so that the app's countdown runs on this clock and
  // minutes can be skipped.
  await page.clock.install();
  await page.goto(address('novaren'));
  await page.getByLabel('Phone no.').fill('8110000111');
  await page.getByRole('button', { name: /6 digit/ }).click();
  const resend = page.getByRole('button', { name: 'Resend Code' });
  await expect(resend).toBeDisabled();

  // The first wait lasts three minutes, the later ones one minute. Each round ends with a new code
  // and a countdown that starts again from 01:00.
  for (const wait of ['03:00', '01:00', '01:00']) {
    await page.clock.fastForward(wait);
    await resend.click();
    await expect(page.getByText('Verification code sent, please check your mobile number')).toBeVisible();
    await press(page, 'Ok');
    await expect(page.getByRole('timer')).toHaveText(/^0(1:00|0:5\d)$/);
  }
  // The fourth press on the button is refused and leads back to the number, which is still filled
  // in.
  await page.clock.fastForward('01:00');
  await resend.click();
  await expect(page.getByText('You can send otp upto limit 3')).toBeVisible();
  await press(page, 'OK');
  await expect(page.getByLabel('Phone no.')).toHaveValue('8110000111');
  // One code at the start and three more make 4, so the refused press sent no request.
  expect((await log()).filter(({ path }) => path === '/api/v1/createOtp')).toHaveLength(4);
});

test('a code that was used up while the line broke leads to a new one, not to a dead end', async ({
  page,
  address,
  control,
}) => {
  await page.goto(address());
  await control('faults', { match: 'POST /api/v1/createOtp', times: 1, do: 'lose' });
  await page.getByLabel('Phone no.').fill('8110000111');
  await page.getByRole('button', { name: /6 digit/ }).click();
  await expect(page.getByText('No answer came.')).toBeVisible();

  // A locator looks for its element at each use, so it can be made before the field is there.
  const code = page.getByRole('textbox', { name: /OTP/ });
  // Empties the field at the end because the same digits are filled in next: if they were still
  // there, filling them again would change nothing.
  const askForAnother = async () => {
    await expect(page.getByText('Please ask for a new code')).toBeVisible();
    await press(page, 'Resend Code');
    await press(page, 'Ok');
    await code.fill('');
  };
  // The code is used up although its answer is lost. 'Try again' then sends a spent code, and the
  // app must offer a new one.
  await control('faults', { match: 'POST /api/v1/verifyOtp', times: 1, do: 'lose' });
  await signIn(page);
  await press(page, 'Try again');
  await askForAnother();
  // Here the request itself arrives twice: the first one uses up the code, and the second one is
  // refused.
  await control('faults', { match: 'POST /api/v1/verifyOtp', times: 1, do: 'twice' });
  await code.fill('123456');
  await askForAnother();
  // Now the code is accepted, but the request after it fails once. The app must get to the home
  // without asking for another code.
  await control('faults', { match: 'GET /user/detail', times: 1, do: 'drop' });
  await code.fill('123456');
  await expect(page.getByRole('button', { name: 'Menu', exact: true })).toBeVisible();
});

test('orvane asks for a date of birth, and children are turned away', async ({ page, address, log }) => {
  await page.goto(address('orvane'));
  await signIn(page, '81234567891');
  await page.getByLabel('First Name').fill('Adi');
  await page.getByLabel('Last Name').fill('Putra');
  await page.getByLabel('Email address').fill('adi@kavela.id');
  await page.getByRole('checkbox').click();
  await press(page, 'Confirm');
  await expect(page.getByText('Please enter dob correctly')).toBeVisible();
  await press(page, 'Birtdate');
  // Looked for inside the dialog, because the form has a 'Confirm' of its own. The date that the
  // dialog starts with is taken as it is, and is too recent for the age limit.
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click();
  await press(page, 'Confirm');
  await expect(page.getByText('You should be 10+ to use app.')).toBeVisible();
  // The refusal comes before any code is sent by email.
  expect((await log()).some(({ path }) => path === '/wallet/sendEmailOtp')).toBe(false);
});

test('the ebrix edition becomes the app that its user chose', async ({ page, address, log, control }) => {
  // Name and email address are already known, so the terms and the app are what is left to choose.
  const ani = { firstName: 'Ani', lastName: 'Sari', emails: [{ address: 'ani@kavela.id' }], autoGeneratedEmail: false };
  await control('users', { ...ani, phone: '81234567892', ebrixRegistered: false, wallet: { balance: 5000 } });
  await page.goto(address('ebrix'));
  await signIn(page, '81234567892');
  await page.getByRole('checkbox').click();
  await press(page, 'Confirm');
  await expect(page.getByText('App not selected')).toBeVisible();
  await page.getByRole('button', { name: /^Select app/ }).click();
  await page.getByRole('radio', { name: 'EBRIX Karya' }).click();
  await press(page, 'Confirm');
  await press(page, 'Okay');
  await typePin(page, '1234');
  await expect(page.getByRole('button', { name: 'Menu', exact: true })).toBeVisible();

  const saved = (await log()).find(({ path }) => path === '/api/v1/setName');
  expect(saved?.body).toMatchObject({ ebrixAppName: 'ebrixkarya' });
  // The choice must also show in the headers of later requests. The poll goes on until the latest
  // one in the log carries it.
  await expect.poll(async () => (await log()).at(-1)?.headers.appname).toBe('ebrixkarya');
});

test('an account that moved to another phone is signed out here', async ({ page, address, control }) => {
  await page.goto(address());
  const refused = { reply: { success: false } };
  // Refused several times over, so that a repeated check doesn't succeed.
  await control('faults', { match: 'POST /api/v1/verifyAuthTokens', times: 9, do: refused });
  await signIn(page);
  await expect(page.getByText('You have logged into another device. Re-login for this device.')).toBeVisible();
  await press(page, 'Ok');
  await atSignIn(page);
});

test('switches that are flipped at once keep each other’s choices', async ({ page, address, log }) => {
  await page.goto(address());
  await signIn(page);
  // The choices arrive only after the switch was pressed.
  let answer = () => {};
  const flipped = new Promise<void>(resolve => {
    answer = resolve;
  });
  await page.route('**/social/settings/notification*', async route => {
    await flipped;
    await route.continue();
  });
  await openFromDrawer(page, 'Settings');
  await page.getByRole('switch', { name: 'Like Notification' }).click();
  answer();
  const sent = async () =>
    (await log()).filter(({ method, path }) => method === 'POST' && path === '/social/user').map(({ body }) => body);
  // The flipped switch is on, and the other two have the values that were stored. The app can know
  // those only if it waits for the held answer before it sends.
  await expect.poll(sent).toEqual([{ notifications_for: { like: true, comment: true, follow: true } }]);

  // The first request is delayed; the second one must not arrive before it.
  const holdUp = async (route: Route) => {
    await new Promise(resolve => setTimeout(resolve, 500));
    await route.continue();
  };
  // Holds up just the request for comments; the one for follows goes through without delay.
  await page.route('**/social/user', holdUp, { times: 1 });
  for (const name of ['Comment Notification', 'Follow Notification']) await page.getByRole('switch', { name }).click();
  // One request from before and two new ones.
  await expect.poll(async () => (await sent()).length).toBe(3);
  // The last request must contain both flips. If the one for comments came last, follow would
  // still be true here.
  expect((await sent()).at(-1)).toEqual({ notifications_for: { like: true, comment: false, follow: false } });
});
