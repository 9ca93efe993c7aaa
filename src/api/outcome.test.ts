import { endpoints } from './endpoints.ts';
import { byCode, messageOf, outcomeOf } from './outcome.ts';

const { social, wallet, market } = endpoints;
const paid = { responseCode: '0000', responseMessage: { en: 'SUCCESS', id: 'SUKSES' } };
const tooLittle = { responseCode: '4009', responseMessage: { en: 'Not enough money', id: 'Saldo tidak cukup' } };

it.each<[string, unknown, Parameters<typeof outcomeOf>[1], string, number?]>([
  ['a comment that is there', { success: true, comments: [] }, social.POST.comment, 'done'],
  ['a name that is taken', { success: false, message: 'Taken' }, social.POST.setUserName, 'refused'],
  ['a name that is taken, as an error', { success: false, message: 'Taken' }, social.POST.setUserName, 'refused', 409],
  ['a sign-in that ran out', { message: 'Unauthorized' }, social.POST.comment, 'refused', 401],
  ['a reply without a word', {}, social.POST.comment, 'unclear'],
  ['a follow without a word', {}, social.POST.follow, 'done'],
  ['a follow that is refused', { success: false }, social.POST.follow, 'refused'],
  ['half a reply', undefined, social.POST.follow, 'unclear'],
  ['a page in place of a record', 'OK', social.POST.follow, 'unclear'],
  ['a success that broke off', { success: true }, social.POST.comment, 'unclear', 503],
  ['a success with an error status', { success: true }, social.POST.comment, 'unclear', 404],

  ['a transfer', paid, wallet.POST.paymentSend, 'done'],
  ['a transfer without the money', tooLittle, wallet.POST.paymentSend, 'refused'],
  ['a transfer that an error status refuses', tooLittle, wallet.POST.paymentSend, 'unclear', 400],
  ['a code beside a success', { success: true, responseCode: '4024' }, wallet.POST.paymentSend, 'unclear'],
  ['a success without its code', { responseMessage: { en: 'SUCCESS' } }, wallet.POST.paymentSend, 'unclear'],
  ['a paid bill', { responsecode: '0000', message: 'Lunas' }, wallet.POST.utilityPayment, 'done'],
  ['a transfer to a bank', { ...paid, result: 'SUCCESS' }, wallet.POST.transferPay, 'done'],
  ['a transfer on its way', { ...paid, result: 'PENDING' }, wallet.POST.transferPay, 'unclear'],
  ['a bank that contradicts itself', { ...tooLittle, result: 'SUCCESS' }, wallet.POST.transferPay, 'unclear'],
  ['a club fee', { result: 'SUCCESS' }, wallet.POST.walletPayment, 'done'],
  ['money for a seller', { success: true }, market.POST.remitPayment, 'done'],

  ['a wrong PIN beside a success', { success: true, responseCode: '4024' }, { judge: byCode }, 'refused'],
  ['a rule that knows nothing', { success: true }, { judge: byCode }, 'unclear'],
])('%s: %j', (_what, reply, endpoint, is, status = 200) => {
  expect(outcomeOf({ status, reply }, endpoint).is).toBe(is);
});

it.each([
  [{ message: 'Taken' }, 'Taken', 'Taken'],
  [tooLittle, 'Not enough money', 'Saldo tidak cukup'],
  [{ ...tooLittle, message: 'Not enough money' }, 'Not enough money', 'Saldo tidak cukup'],
  [{ message: { en: 'Sold out' } }, 'Sold out', 'Sold out'],
  [{ error: 'Email exists' }, 'Email exists', 'Email exists'],
  [null, '', ''],
])('%j says %j, in Indonesian %j', (reply, en, id) => {
  expect([messageOf(reply, 'en'), messageOf(reply, 'id')]).toEqual([en, id]);
});
