/*
 * Follows one payment through a delayed answer, a lost line and a restart of the app, and counts
 * in the log how often it was requested.
 */
import { expect, test } from './journey.ts';
import { signIn, typePin } from './steps.ts';

test('a payment whose answer is lost with the line leaves once, and the next start tells of it', async ({
  phone,
  control,
  log,
}) => {
  await signIn(phone);
  await phone.press('Wallet');
  await phone.type('Enter Phone no.', '0812 555 0101');
  await phone.press('Next');
  await phone.sees('Rina Wulandari');
  await phone.press('Rp. 0.00');
  await typePin(phone, '120000');
  await control('faults', { match: 'POST /wallet/sendMoneyPay', times: 1, do: { delay: 10_000 } });
  await phone.press('Send');
  await typePin(phone, '1234');
  const payments = async () => (await log()).filter(({ path }) => path === '/wallet/sendMoneyPay').length;
  // The request must have arrived before the line is cut, or there would be no payment to ask
  // about later.
  await expect.poll(payments).toBe(1);
  await phone.setLine(false);
  await phone.sees(/^It isn't known yet whether Rp 120.000 reached Rina Wulandari/);

  await phone.restart();
  await phone.sees('Rp 120.000 has reached Rina Wulandari.');
  await phone.press('OK');
  await phone.press('Wallet');
  await phone.sees('2.330.000');
  // Still one after the restart: the app didn't send it again.
  expect(await payments()).toBe(1);
});
