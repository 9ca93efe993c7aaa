/*
 * Pins down how `classifyScan` sorts texts, and above all which kind wins when a text fits
 * several. The first table feeds it JSON values as a signed-in user; the second feeds raw texts
 * and varies the login. Only the fields named in a row are compared.
 */
import { classifyScan } from './classifyScan';

const key = { address: 'a1', secret: 's' };
/**
 * `isCheckIn` is a text here. The boolean `true` is not taken for a venue, as a row below shows.
 */
const venue = { appName: 'novaren', isCheckIn: 'true', venueId: 'masjid' };
const budi = { ovraId: '8110000222', username: '628110000222', blueToothId: 'Sentrova', name: 'Budi', type: 'user' };
/**
 * Fills up the fields that a row leaves out: a missing or odd field is expected as an empty text,
 * not as undefined.
 */
const says = (user: object) => ({ is: 'user', user: { ovraId: '', name: '', blueToothId: '', ...user } });

// A key that is there but broken ends the search, even beside a good `username`. An empty one
// counts as no key, and the user is found.
it.each<[string, unknown, object]>([
  ['a key', { key, privateKey: { data: [1] } }, { is: 'key', key, privateKey: { data: [1] } }],
  ['a key before a user', { key, username: 'budi' }, { is: 'key', key, privateKey: {} }],
  ['a number for a key', { key: 1, username: 'budi' }, { is: 'brokenKey' }],
  ['a foreign secret', { key: 'L3x…', type: 'wallet' }, { is: 'brokenKey' }],
  ['a list for a key', { key: [key] }, { is: 'brokenKey' }],
  ['a key without a text for its address', { key: { address: 5, secret: 's' } }, { is: 'brokenKey' }],
  ['a key without its secret', { key: { address: 'a1' } }, { is: 'brokenKey' }],
  ['an empty key', { key: '', username: 'budi' }, says({ username: 'budi' })],
  ['a way in', venue, { is: 'checkIn', venue }],
  ['a way out', { ...venue, isCheckIn: 'false' }, { is: 'checkOut', venue: { ...venue, isCheckIn: 'false' } }],
  ['another edition’s venue', { ...venue, appName: 'larvento' }, { is: 'merchant' }],
  ['a venue with a boolean', { ...venue, isCheckIn: true }, { is: 'merchant' }],
  ['a user', budi, says({ ovraId: budi.ovraId, username: budi.username, blueToothId: 'Sentrova', name: 'Budi' })],
  [
    'a user with odd fields',
    { ...budi, name: { first: 'B' }, ovraId: 0, blueToothId: null },
    says({ username: budi.username }),
  ],
  ['a record for a user name', { username: { $ne: '' } }, { is: 'merchant' }],
  ['null', null, { is: 'merchant' }],
  ['a number', 7, { is: 'merchant' }],
  ['a list', [budi], { is: 'merchant' }],
])('reads %s', (_what, said, scan) => {
  expect(classifyScan(JSON.stringify(said), true)).toMatchObject(scan);
});

// The last row has 7,119 characters. Its key also lacks a secret, so `tooLong` instead of
// `brokenKey` shows that the length is checked first.
it.each<[string, string, boolean, object]>([
  ['a link', 'https://example.com', true, { is: 'merchant', code: 'https://example.com' }],
  ['half a record', '{"key":', true, { is: 'merchant' }],
  ['a shop’s code of a guest', 'OVRA:MERCHANT:1001', false, { is: 'signInFirst' }],
  ['a user’s code of a guest', JSON.stringify(budi), false, { is: 'user' }],
  ['the longest code', '1'.repeat(7089), true, { is: 'merchant' }],
  ['more than a code holds', `{"key":{"address":"a"},"x":"${'1'.repeat(7089)}"}`, true, { is: 'tooLong' }],
])('reads %s', (_what, code, isSignedIn, scan) => {
  expect(classifyScan(code, isSignedIn)).toMatchObject(scan);
});
