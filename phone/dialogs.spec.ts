import { test } from './journey.ts';
import { signIn } from './steps.ts';

test('dialogs go when another page opens, and make room for the next ones', async ({ phone }) => {
  await signIn(phone);
  await phone.visit('Insurance');
  await phone.press('Click for travel plan');
  await phone.press(/^Travel Type/);
  await phone.visit('MakeOffer', { item: { _id: 'p1', title: 'Batik', price: 50000 } });
  await phone.type('Enter Offer amount', '30000');
  await phone.press('Make Offer');
  await phone.press('No');
  await phone.press('Info');
  await phone.sees(/^This is the amount/);
});
