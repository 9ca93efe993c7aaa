/*
 * Checks both masks, also with texts too short to hide anything.
 */
import { maskedEmail, maskedPhone } from './masked';

// Without an `@` the end is -1, so nothing is masked.
it.each([
  [maskedEmail, 'aminah@kavela.id', 'ami***@kavela.id'],
  [maskedEmail, 'ami@kavela.id', 'ami@kavela.id'],
  [maskedEmail, 'aminah', 'aminah'],
  [maskedPhone, '+628110000111', '+62*******111'],
  [maskedPhone, '628111', '628111'],
])('%p of %s', (mask, whole, shown) => {
  expect(mask(whole)).toBe(shown);
});
