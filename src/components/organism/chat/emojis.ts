import { useEffect, useState } from 'react';
import type table from '@/resource/emoji/table.json';

type Table = typeof table;

export type Emoji = { name: string; emoji: string };

export const categories = ['people', 'nature', 'food', 'activity', 'travel', 'objects', 'symbols', 'flags'] as const;
type EmojiCategory = (typeof categories)[number];

export type Emojis = {
  /** The emojis of a category, in the order in which they are shown. */
  in: (category: EmojiCategory) => readonly Emoji[];
  /** Replaces codes such as ":heart:" by their emojis. Unknown codes stay. */
  draw: (text: string) => string;
};

/** Each name is followed by its emoji. */
function read(list: string): Emoji[] {
  const words = list.split(' ');
  return words.flatMap((name, place) => (place % 2 ? [] : { name, emoji: words[place + 1] ?? '' }));
}

export function emojisIn(table: Table): Emojis {
  const lists = new Map(categories.map(category => [category, read(table.categories[category])]));
  const all = [...[...lists.values()].flat(), ...read(table.otherNames)];
  const byName = new Map(all.map(({ name, emoji }) => [name, emoji]));
  return {
    in: category => lists.get(category) ?? [],
    draw: text =>
      text
        .replace(/:([\w+-]+):/g, (code, name) => byName.get(name) ?? code)
        // A skin tone colours only an emoji directly before it.
        .replace(/\uFE0F(?=[\u{1F3FB}-\u{1F3FF}])/gu, ''),
  };
}

let loading: Promise<void> | undefined;
let emojis: Emojis | undefined;

/** The table of all emojis, which loads with the first that needs it. */
export function useEmojis(): Emojis | undefined {
  const [table, setTable] = useState(emojis);
  useEffect(() => {
    if (table) return;
    loading ??= import('@/resource/emoji/table.json').then(({ default: table }) => {
      emojis = emojisIn(table);
    });
    loading.then(
      () => setTable(emojis),
      () => {
        loading = undefined;
      },
    );
  }, [table]);
  return table;
}
