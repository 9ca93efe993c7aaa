import { ChatService } from '@/chat/ChatService';
import { AppDatabase } from '@/database/AppDatabase';
import type { FrequentlyUsedEmojiRecord } from '@/database/tables';

/** An emoji to choose: one of the table, or a picture that the chat server has under this name. */
export type EmojiChoice = { name: string; emoji: string } | { name: string; extension: string; picture: string };

/** The emojis that were chosen before, the most frequent first. */
export const frequent = (rows: readonly FrequentlyUsedEmojiRecord[], draw: (text: string) => string): EmojiChoice[] =>
  [...rows]
    .sort((one, other) => other.count - one.count)
    .map(({ content, extension, isCustom }) => {
      const name = content ?? '';
      if (!isCustom) return { name, emoji: draw(`:${name}:`) };
      const picture = `${ChatService.QuorinChatURL}/emoji/${encodeURIComponent(`${name}.${extension}`)}`;
      return { name, extension: extension ?? '', picture };
    });

/** Counts a choice, so that frequent emojis come first. */
export const countEmoji = (choice: EmojiChoice) =>
  AppDatabase.active.action(async write => {
    const { name: content } = choice;
    const known = await AppDatabase.active.get('frequentlyUsedEmoji', content);
    const extension = 'extension' in choice ? choice.extension : null;
    const row = { id: content, content, extension, isCustom: extension !== null, count: (known?.count ?? 0) + 1 };
    await write.put('frequentlyUsedEmoji', [row]);
  });
