/*
 * Checks `pressOf` row by row against whole results. The rows also pin the order of the rules:
 * "e-Claim" with a link opens that link, and only without one does it reach `EClaimHome`.
 */
import { pressOf } from './entryRules';

const url = 'https://partner.example/product';

test.each([
  ['Asuransi Mikro', url, true, { say: 'Coming Soon' }],
  ['Polis Saya', url, false, { signInFor: 'Polis Saya' }],
  ['Polis Saya', url, true, { open: 'InsuranceResult', params: { from: 'insurance', title: 'Insurance' } }],
  ['e-Claim', url, true, { open: 'NewsWebView', params: { url, title: 'e-Claim', noShareIcon: true } }],
  ['e-Claim', '', true, { open: 'EClaimHome' }],
  ['', url, true, { open: 'Insurance' }],
  ['Travel', '', false, { open: 'Insurance' }],
])('"%s" with the link "%s" (signed in: %s)', (name, link, isLoggedIn, expected) => {
  expect(pressOf({ name, url: link, isLoggedIn })).toEqual(expected);
});
