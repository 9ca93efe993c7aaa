import type { SimulatedPhone } from './phones.ts';

/** Types the number as a user would, and passes the code's page. */
export async function signIn(phone: SimulatedPhone, number = '8110000111') {
  await phone.type(/^Phone no/, number);
  await phone.press(/6 digit/);
  await phone.type(/OTP/, '123456');
  await phone.offers('Home');
}

export async function typePin(phone: SimulatedPhone, pin: string) {
  for (const digit of pin) await phone.press(digit);
}
