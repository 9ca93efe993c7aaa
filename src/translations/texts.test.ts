/*
 * Checks lookup by language and namespace, and how values are put in. The language is shared state
 * that the lookups read at each call, so a test can switch it halfway.
 */
import { setLanguage } from '@/platform/locale/language';
import { textOf } from './useText';
import { wordOf } from './words';

// Without this, a test that ends in `id` would leave the next one in Indonesian.
afterEach(() => setLanguage('en'));

test.each([
  ['a key of one language shows as itself in the other', 'id', 'MarketPlaceHome', 'orderCancelText', 'orderCancelText'],
  ['no other language stands in', 'en', 'kavelaProfile', 'post', 'post'],
  ['blanks and line breaks stay', 'id', 'sentrovaAbout', 'btSignalSent', 'Sinyal BT Terkirim \n'],
  ['quotes stay', 'en', 'chatPage', 'adminPermission', "'Oops, Only admin as permission'"],
] as const)('%s', (_what, language, namespace, key, shown) => {
  setLanguage(language);
  expect(textOf(namespace, key as never)).toBe(shown);
});

// 10000 gets no thousands separator, and `<+62>` isn't escaped for HTML.
test('numbers are put in as they are', () => {
  expect(textOf('MarketPlaceHome', 'payUsingOvra', { amount: 10000 })).toBe(
    'Proceed to pay Rp 10000 using ovra wallet?',
  );
  expect(textOf('signIn', 'otpSent', { number: '<+62>' })).toBe('One Time Password(OTP) has been sent to <+62>');
});

// `newsFeed` has this key, but the lookup doesn't search there.
test('a key of another namespace is not found', () => {
  expect(textOf('novaren', 'bluetoothAccess' as never)).toBe('bluetoothAccess');
});

// The last call passes no `name`, so its placeholder stays visible.
test('a feature’s own texts follow the language and take values', () => {
  const words = { paid: { en: 'Paid {{amount}} to {{name}}', id: '{{name}} menerima {{amount}}' } };
  expect(wordOf(words, 'paid', { amount: 5, name: 'Budi' })).toBe('Paid 5 to Budi');
  setLanguage('id');
  expect(wordOf(words, 'paid', { amount: 5 })).toBe('{{name}} menerima 5');
});
