import { plainText } from '@/chat/messageText';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import type { SaidMessage, Still } from './message';
import { words } from './words';

/** The most letters of a message that are read aloud. */
const LONGEST = 2000;

const kinds = { photo: 'photo', product: 'product', 'post film': 'film', film: 'film', file: 'file' } as const;

const stillKind = (still: Still = { file: 'other' }) =>
  'film' in still ? 'film' : 'picture' in still ? 'photo' : 'file';

/** An emoji's code as it is read aloud: ":thumbs_up:" is "thumbs up". */
export const emojiName = (emoji: string) => emoji.replace(/[:_]/g, ' ').trim();

export type Speech = {
  /** A message as it is read aloud: author, contents, time and state. */
  of: (said: SaidMessage) => string;
  /** The name of the message's menu. */
  menu: string;
};

/** The texts for screen readers in a list of messages. */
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
