import { amounts, withKey } from './amountEntry';
import { recipientOf } from './recipient';

it.each([
  ['0811 0000 222', '628110000222'],
  ['812 345', '62812345'],
  ['+62 812-345', '62812345'],
  ['+62 0812 345', '62812345'],
  ['62812345678', '62812345678'],
  ['+81 90 1234 5678', '819012345678'],
])('%s is %s', (typed, username) => {
  expect(recipientOf(typed)).toMatchObject({ username, number: username });
});

it.each([
  ['rupiah', '0', ''],
  ['rupiah', '1.500', '1500'],
  ['rupiah', '1234567890123', '123456789012'],
  ['points', '12..5', '12.5'],
  ['points', '.5', '.5'],
  ['points', '005', '5'],
  ['points', '0.5', '0.5'],
] as const)('in %s, the keys %s give "%s"', (units, keys, amount) => {
  expect([...keys].reduce((typed, key) => withKey(typed, key, amounts[units]), '')).toBe(amount);
});
