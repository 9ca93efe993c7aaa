import table from '@/resource/emoji/table.json';
import { categories, emojisIn } from './emojis';

const emojis = emojisIn(table);

test.each([
  [':heart_eyes:', '😍'],
  // Other apps have other names for it.
  [':thumbsup::skin-tone-3:', '👍🏼'],
  [':nobody: at 10:30:15', ':nobody: at 10:30:15'],
])('%s is drawn as %s', (code, drawn) => expect(emojis.draw(code)).toBe(drawn));

test('every emoji that can be chosen is drawn from its own code', () => {
  const all = categories.flatMap(category => emojis.in(category));
  expect(all.length).toBeGreaterThan(1900);
  expect(all.filter(({ name, emoji }) => emojis.draw(`:${name}:`) !== emoji)).toEqual([]);
});
