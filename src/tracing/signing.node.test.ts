/*
 * Checks that a signature holds for exactly one text and one address. Both keys come from fixed
 * bytes, so each run signs with the same ones.
 */
import { isSigned, keyFrom, sign } from './signing.ts';

const key = keyFrom(new Uint8Array(32).fill(7));
const other = keyFrom(new Uint8Array(32).fill(8));
const text = 'getIds{"title":"fetching-ids","note":"“é” \\u2028"}';

it('signs the same text alike, and for its own address only', () => {
  const signature = sign(key, text);
  expect(sign(key, text)).toBe(signature);
  expect(isSigned({ address: key.address, text, signature })).toBe(true);
  expect(isSigned({ address: key.address, text: `${text} `, signature })).toBe(false);
  expect(isSigned({ address: other.address, text, signature })).toBe(false);
  expect(isSigned({ address: key.address, text, signature: sign(other, text) })).toBe(false);
});

// The first two fail the check for 192 hex digits. The others pass it, but the hash of their first
// 64 digits isn't the address.
it.each(['', 'zz', '0'.repeat(192), 'f'.repeat(192)])('takes "%s" for no signature', signature => {
  expect(isSigned({ address: key.address, text, signature })).toBe(false);
});
