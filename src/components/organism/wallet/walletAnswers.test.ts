import { accountIn, afterInquiry, afterSignUp } from './walletAnswers';

const success = { responseCode: '0000', responseMessage: { en: 'SUCCESS' } };

it.each<[string, unknown, object]>([
  [
    'a refusal in words',
    { responseCode: '4001', responseMessage: { en: 'Blocked' } },
    { next: 'tell', text: 'Blocked' },
  ],
  ['a refusal without words', { responseCode: '4001' }, { next: 'nothing' }],
  ['a customer with a PIN', { ...success, customer: { statusPin: true } }, { next: 'saveNames' }],
  [
    'a customer with a PIN but no id',
    { ...success, success: true, customer: { statusPin: true } },
    { next: 'saveNames' },
  ],
  ['a customer without a PIN', { ...success, customer: { statusPin: false } }, { next: 'signUp' }],
  ['nobody yet', { success: true, responseCode: '0000' }, { next: 'signUp' }],
  ['an id without a customer', { success: true, responseCode: '0000', ovraId: 'OV1' }, { next: 'nothing' }],
  ['no record at all', 'down', { next: 'nothing' }],
])('an inquiry that finds %s', (_what, reply, next) => {
  expect(afterInquiry(reply)).toEqual(next);
});

const unknown = { numberCheck: false, signUpcheck: false };
const invalid = { responseCode: '2117', responseMessage: { en: 'Invalid Phone No' } };

it.each<[string, unknown, Partial<typeof unknown>, object]>([
  ['a foreign number', invalid, {}, { is: 'notIndonesian' }],
  [
    'a foreign number again',
    { ...invalid, responseCode: '9' },
    { numberCheck: true },
    { is: 'refused', text: 'Invalid Phone No' },
  ],
  ['another phone', { responseCode: '2117' }, {}, { is: 'mismatch', what: 'phone number' }],
  ['another address', { responseCode: '2116' }, {}, { is: 'mismatch', what: 'email address' }],
  [
    'a second mismatch',
    { responseCode: '2116', responseMessage: { en: 'Used' } },
    { signUpcheck: true },
    { is: 'refused', text: 'Used' },
  ],
  ['a new account', { responseCode: '0000' }, {}, { is: 'open' }],
  ['a known account', { responseCode: '2118' }, { signUpcheck: true }, { is: 'open' }],
  ['nothing readable', null, {}, { is: 'refused', text: '' }],
])('a sign-up that meets %s', (_what, reply, told, next) => {
  expect(afterSignUp(reply, { ...unknown, ...told })).toMatchObject(next);
});

const none = { responseCode: '4040', responseMessage: { en: 'No such account found' } };

it.each([
  ['no account', 200, none, 'none'],
  ['no account, by a gateway', 503, none, undefined],
  ['nothing that only the wallet says', 200, { message: 'Try later' }, undefined],
  ['an account', 200, { ...success, ovraId: '8110000111' }, 'there'],
  ['an account, but no balance', 200, { responseMessage: { en: 'Busy' }, ovraId: '8110000111' }, undefined],
  ['a foreign number', 200, { ...none, message: { en: 'Invalid Phone No' } }, 'foreign'],
])('a balance that tells of %s', (_what, status, reply, account) => {
  expect(accountIn({ status, reply })).toBe(account);
});
