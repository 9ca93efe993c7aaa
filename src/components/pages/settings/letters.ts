/*
 * Sends the user's feedback to one of two endpoints through the shared once mechanism, which gets
 * the request and the words that describe it.
 */
import { change } from '@/api/call';
import { once } from '@/api/once/once';
import { type Words, wordOf } from '@/translations/words';

type Letter = { to: 'wallet.sendFeedBack' | 'social.feedback'; body: Record<string, string> };

const words = { own: { en: 'Your message “{{text}}”', id: 'Pesan Anda “{{text}}”' } } satisfies Words;

/** Sends a message from the user to the app's makers. */
export const sendLetter = once<Letter>({
  name: 'letter',
  // Uses description if the body has one, otherwise message, otherwise an empty text: { message:
  // 'Hi' } is shown as “Hi”.
  what: ({ body: { message, description = message ?? '' } }) => wordOf(words, 'own', { text: description }),
  subject: ({ to }) => to,
  repeat: 'adds',
  send: ({ to, body }) => change(to, { body }),
});
