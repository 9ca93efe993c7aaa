import type { Word } from '@/components/organism/chat/messageText';
import type { Said } from './message';
import type { words } from './words';

type Texts = {
  w: (key: keyof typeof words, values?: Record<string, string>) => string;
  t: (key: 'sending' | 'sent' | 'read') => string;
  isText: boolean;
};

/** Nobody listens to more of a message at a time. */
const LONGEST = 2000;

const kinds = { photo: 'photo', product: 'product', 'post film': 'film', film: 'film', file: 'file' } as const;

export const plainText = (parts: readonly Word[]) => parts.map(({ text }) => text).join('');

/** A message as a screen reader says it: who, what, when, and what became of it. */
export function spokenMessage(said: Said, { w, t, isText }: Texts): string {
  const { kind, quote, source, link, state } = said;
  const what =
    isText || kind === 'text' ? [plainText(said.words)] : [w(kinds[kind]), source?.name, said.title, said.caption];
  return [
    said.author,
    quote && w('answers', { author: quote.author, text: quote.text }),
    ...what,
    link?.title,
    said.time,
    said.isOwn && (state === 'failed' ? w('failed') : t(state)),
    said.isPinned && w('pinned'),
    ...said.reactions.map(({ emoji, count }) => `${emoji.replace(/[:_]/g, ' ').trim()} ${count}`),
  ]
    .filter(Boolean)
    .join(', ')
    .slice(0, LONGEST);
}
