/** Made by `scripts/resources/emojiTable.mjs`: each name is followed by its emoji. */
declare module '@/resource/emoji/table.json' {
  const table: {
    categories: Record<'people' | 'nature' | 'food' | 'activity' | 'travel' | 'objects' | 'symbols' | 'flags', string>;
    otherNames: string;
  };
  export default table;
}
