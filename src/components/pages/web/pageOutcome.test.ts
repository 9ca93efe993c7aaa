/*
 * Checks which way home, and which `paid` flag, a posted text gives for each kind of page.
 */
import { pageOutcome } from './pageOutcome';

const market = { url: '', title: 'Payment', marketPlace: true };
const policy = { url: '', title: 'Payment', marketPlace: false, insurance: true };
const club = { url: '', title: 'Payment', marketPlace: false };
const upgrade = { url: '', title: 'KYC' };

// Each row holds a name, the params, the posted text and the expected way and flag. The same
// success text leads a cart to 'marketTab' but a membership 'back', because `goHome` looks at the
// params.
test.each([
  ['a paid cart', market, 'Transaksi Berhasil', 'marketTab', true],
  ['a failed cart', market, 'Transaksi gagal', 'back', undefined],
  ['a sold-out cart', market, 'Items out of stock', 'back', undefined],
  ['a paid policy', policy, 'Transaksi Berhasil', 'policyPaid', undefined],
  ['any other word about a policy', policy, 'Items out of stock', 'back', undefined],
  ['a paid membership', club, 'Transaksi Berhasil', 'back', undefined],
  ['a paid wallet page', upgrade, 'Transaksi Berhasil', 'walletTab', undefined],
  ['a page with something to say', upgrade, 'Halo', 'back', undefined],
])('%s', (_what, params, posted, way, paid) => {
  const outcome = pageOutcome(posted, params, '1500');
  expect([outcome?.way, outcome?.paid]).toEqual([way, paid]);
});

// The small first letter is the point: texts are compared exactly, so a cart's page gets no
// outcome.
test('messages that aren’t meant for the app change nothing', () => {
  expect(pageOutcome('transaksi berhasil', market, '')).toBeUndefined();
});
