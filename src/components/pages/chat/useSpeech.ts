import { plainText } from '@/chat/messageText';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import type { SaidMessage, Still } from './message';
import { words } from './words';

/** Nobody listens to more of a message at a time. */
const LONGEST = 2000;

const kinds = { photo: 'photo', product: 'product', 'post film': 'film', film: 'film', file: 'file' } as const;

const stillKind = (still: Still = { file: 'other' }) =>
  'film' in still ? 'film' : 'picture' in still ? 'photo' : 'file';

/** :thumbs_up: as it is read aloud. */
export const emojiName = (emoji: string) => emoji.replace(/[:_]/g, ' ').trim();

export type Speech = {
  /** A message as it is read aloud: who, what, when, and what became of it. */
  of: (said: SaidMessage) => string;
  /** How what can be done with it is called. */
  menu: string;
};

/** What a screen reader says in a list of messages. */
export function useSpeech(): Speech {
  const t = useText('app');
  const w = useWords(words);
  const of = ({ kind, quote, source, link, state, ...said }: SaidMessage): string =>
    [
      said.author,
      quote && w('answers', { author: quote.author, text: quote.text || w(stillKind(quote.still)) }),
      ...(kind === 'text' ? [plainText(said.words)] : [w(kinds[kind]), source?.name, said.title, said.caption]),
      link?.title,
      said.time,
      said.isOwn && (state === 'failed' ? w('failed') : t(state)),
      said.isPinned && w('pinned'),
      ...said.reactions.map(({ emoji, count }) => `${emojiName(emoji)} ${count}`),
    ]
      .filter(Boolean)
      .join(', ')
      .slice(0, LONGEST);
  return { of, menu: t('menu') };
}
