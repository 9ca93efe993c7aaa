import { asker, forAsker } from '@/api/asker';
import { reading } from '@/test/badLine/asPhone.ts';
import { memoryOf } from '@/test/badLine/memory.ts';

/** The user of a phone: reads the app's messages, and goes on when it asks. */

/** `what` is the name of a listing, a price or an offer. Each has its own. */
export type Told = { what: string; is: string; expiryDate?: string; productId?: string; price?: string };

export const { remember, remembered } = memoryOf<Told>();

/** The beginnings of the app's messages, with their meanings: it has arrived, or it hasn't. */
const meanings = {
  'Your offer of Rp': ['offer done', 'offer refused'],
  'Your listing': ['added', 'refused'],
  'Your change of': ['priced', 'price refused'],
} as const;

function hear(words: string) {
  for (const [name, [there, gone]] of Object.entries(meanings)) {
    const end = new RegExp(`^${name} “?(.+?)(?:”| for .*) (has|didn’t) arrived?\\.$`).exec(words);
    if (end?.[1]) remember({ what: end[1].replace('.', ''), is: end[2] === 'has' ? there : gone });
  }
}

/** Reads a message, unless the user signs out before. */
async function isRead(words: string): Promise<boolean> {
  const user = asker();
  await reading();
  if (asker() !== user) return false;
  hear(words);
  return true;
}

type Button = { text: string; onPress?: () => void };

/** Asked whether to send something although both can be there then, the user sometimes does. Signing out means no. */
export async function alert(_title: string, words: string, [wait, send]: readonly Button[] = []): Promise<void> {
  const isHere = await isRead(words);
  const insistsOn = isHere && Math.random() < 0.3 && /^Your listing “(.+?)” /.exec(words)?.[1];
  if (send && insistsOn) remember({ what: insistsOn, is: 'insisted' });
  (send && insistsOn ? send : wait)?.onPress?.();
  if (!isHere) return new Promise(() => {});
}

/** Sometimes another message covers this one, so it isn't seen. */
export function toast(words: string, _length?: string, ended?: (wasSeen: boolean) => void) {
  if (Math.random() < 0.1) return void setTimeout(() => ended?.(false), 1000);
  void isRead(words).then(isSeen => {
    // An earlier price has won, and its seller is asked to look.
    const changed = /^Your change of “(.+?)”, as you had sent it before/.exec(words)?.[1];
    if (isSeen && changed) remember({ what: changed, is: 'former' });
    ended?.(isSeen);
  });
}
export const dismiss = () => undefined;

/** A page that closes before it was read has told nothing. */
function openPage() {
  const page = Promise.withResolvers<void>();
  page.promise.catch(() => undefined);
  return page;
}
let page = openPage();
export const pageSeen = () => page.promise;
/** Reads the message of the page in front. */
export async function readPage(told: Told) {
  await forAsker(reading());
  remember(told);
  page.resolve();
  closePage();
}
export function closePage() {
  page.reject(new Error('Closed'));
  page = openPage();
}
