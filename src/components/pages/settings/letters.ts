import { change } from '@/api/call';
import { once } from '@/api/once/once';
import { wordOf } from '@/translations/words';

type Letter = { to: 'wallet.sendFeedBack' | 'social.feedback'; body: Record<string, string> };

const words = { own: { en: 'Your message', id: 'Pesan Anda' } };

/** What users write to those behind the app. */
export const sendLetter = once<Letter>({
  name: 'letter',
  what: () => wordOf(words, 'own'),
  subject: ({ to }) => to,
  repeat: 'adds',
  send: ({ to, body }) => change(to, { body }),
});
