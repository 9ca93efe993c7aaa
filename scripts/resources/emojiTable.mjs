// Makes the app's emoji table: the emojis to choose from, by category, and all names under which one may arrive.
import { readFileSync } from 'node:fs';
import { inProject, keep } from './project.mjs';

const read = path => JSON.parse(readFileSync(inProject(`node_modules/emojibase-data/en/${path}`), 'utf8'));

/** The package's groups, by the categories of the emoji keyboard. */
const groups = {
  people: [0, 1],
  nature: [3],
  food: [4],
  activity: [6],
  travel: [5],
  objects: [7],
  symbols: [8],
  flags: [9],
};

/** Sets of names. An emoji that is chosen here is sent with its name from the first set. */
const sets = ['iamcal', 'emojibase', 'github', 'joypixels', 'cldr', 'emojibase-legacy'];

export function makeEmojiTable() {
  const emojis = read('data.json')
    .filter(({ group }) => group !== undefined)
    .sort((one, other) => one.order - other.order);
  const [own, ...others] = sets.map(set => read(`shortcodes/${set}.json`));
  const namesIn = (set, { hexcode }) => [set[hexcode] ?? []].flat();

  const known = new Set();
  const named = (emoji, names) =>
    names
      .filter(name => !known.has(name))
      .map(name => {
        known.add(name);
        return `${name} ${emoji.emoji}`;
      });
  const categories = Object.entries(groups).map(([category, wanted]) => {
    const ours = emojis.filter(({ group }) => wanted.includes(group));
    return [category, ours.flatMap(emoji => named(emoji, namesIn(own, emoji).slice(0, 1))).join(' ')];
  });
  const otherNames = emojis.flatMap(emoji => [own, ...others].flatMap(set => named(emoji, namesIn(set, emoji))));

  const table = { categories: Object.fromEntries(categories), otherNames: otherNames.join(' ') };
  keep('emoji/table.json', JSON.stringify(table));
}
