/*
 * Tests mentions from typing to completion: finding the begun name, suggesting members, and
 * putting the chosen name in.
 */
import { calledName, callIn, suggestions } from './mentions';

test.each([
  ['@a', undefined],
  ['hi @', undefined],
  ['hi @a', 'a'],
  ['hi\n@bu.d-i', 'bu.d-i'],
  ['hi @a b', undefined],
  ['siti@toko', undefined],
  [`${'a'.repeat(100_000)} @b`, 'b'],
])('before the cursor stands %#: the name that begins there is %s', (before, name) =>
  expect(calledName(before)).toBe(name),
);

const members = [
  { _id: '1', username: '62811', name: 'abcde' },
  { _id: '2', username: 'xavier' },
];
// A member is found by name, or by username if there is no name: "a" finds 62811 through "abcde".
test.each([
  ['a', ['all', '62811', 'xavier']],
  ['e', ['here', '62811', 'xavier']],
  ['CD', ['62811']],
  ['x', ['xavier']],
  ['?', []],
])('"%s" can mean %j', (called, names) =>
  expect(suggestions(members, called).map(({ username }) => username)).toEqual(names),
);

test('a name takes the place of its beginning, and writing goes on behind it', () => {
  const who = { _id: '1', username: 'abc1' };
  // "hi @" and "abc1" and a blank make nine characters, hence the cursor at 9.
  expect(callIn('hi @ab', 6, who)).toEqual({ text: 'hi @abc1 ', cursor: 9 });
  expect(callIn('hi @ab, besok?', 6, who)).toEqual({ text: 'hi @abc1 , besok?', cursor: 9 });
});
