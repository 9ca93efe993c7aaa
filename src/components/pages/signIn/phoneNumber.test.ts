/*
 * Checks how a typed or pasted number is cut down, when it counts as long enough, and whether the
 * kept number can be sent.
 */
import { enterNumber, isSendable } from './phoneNumber';

// Only one leading 0 goes, so "00811" keeps "0811". A foreign code stays, plus sign included,
// which later blocks sending.
it.each([
  ['0', '62', ''],
  ['08110000111', '62', '8110000111'],
  ['+628110000111', '62', '8110000111'],
  ['+62 811-0000-111', '62', '8110000111'],
  ['+62 (0)811 0000 111', '62', '8110000111'],
  [' 0811.0000.111 ', '62', '8110000111'],
  ['+62', '62', ''],
  ['+', '62', '+'],
  ['00811', '62', '0811'],
  ['+60123456789', '60', '123456789'],
  ['+60123456789', '62', '+60123456789'],
])('keeps of %p with the code %s: %p', (typed, dialingCode, kept) => {
  expect(enterNumber(typed, dialingCode).handphone).toBe(kept);
});

// The 0 counts here: "081100001" has nine characters and passes, though eight are kept.
it.each([
  ['', true, false],
  ['81100001', true, false],
  ['811000011', false, true],
  ['081100001', false, true],
])('judges %p before its 0 goes: too short %s, inviting %s', (typed, handphoneError, confirm) => {
  expect(enterNumber(typed, '62')).toMatchObject({ handphoneError, confirm });
});

it.each([
  ['8110000', false],
  ['81100001', true],
  ['+60123456789', false],
])('sends %p: %s', (number, sent) => {
  expect(isSendable(number)).toBe(sent);
});
