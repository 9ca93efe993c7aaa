import { at, list, text } from '@/api/read';
import { request } from '@/api/request';
import { countryDialingCodes } from '@/config/countryDialingCodes';
import { hosts } from '@/config/hosts';
import { settings } from '@/config/settings';
import { AppDatabase } from '@/database/AppDatabase';
import type { Contact } from '@/platform/contacts';
import { dayOf } from '@/platform/days';
import { region } from '@/platform/locale';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { finishedSyncing, syncFailed, syncing } from '@/store/user';
import { normalizeNumber } from './phoneNumbers';
import { openText, sealText } from './sealedText';

const DAY = 86_400_000;
const DAYS_BETWEEN = 7;

/** Whether the contacts were never matched, or not for a week. */
export async function shouldSyncContacts(now = new Date()): Promise<boolean> {
  const last = await entries.get('syncDate');
  if (!last) return true;
  const since = Math.abs(now.getTime() - new Date(`${last}T00:00`).getTime());
  return Math.ceil(since / DAY) >= DAYS_BETWEEN;
}

/** One row for each number; of two entries with the same number, the first stays. */
function contactRows(phoneBook: readonly Contact[], country: string) {
  const rows = phoneBook.flatMap(({ givenName, familyName, phoneNumbers }) =>
    phoneNumbers
      .filter(({ number }) => /\d/.test(number))
      .map(({ label, number }) => ({
        name: [givenName, familyName].filter(Boolean).join(' '),
        userName: normalizeNumber(number, country),
        number,
        label,
      })),
  );
  const seen = new Set<string>();
  return rows.filter(({ userName }) => {
    const isNew = !seen.has(userName);
    seen.add(userName);
    return isNew;
  });
}

/** Asks the server which of these people use the app. */
async function findRegistered(userNames: string[], userToken: string): Promise<Set<string>> {
  const { body } = await request({
    url: `${hosts.chatProduction}/api/v1/customOne`,
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: userToken },
    body: JSON.stringify({ text: sealText(JSON.stringify(userNames), settings.contactPassphrase) }),
  });
  const reply: unknown = JSON.parse(body);
  if (at(reply, 'success') !== true) throw new Error('The server refused the contacts');
  const found: unknown = JSON.parse(openText(text(at(reply, 'text')), settings.contactPassphrase));
  const registered = at(found, 'QxUser');
  if (!Array.isArray(registered)) throw new Error('The server named no contacts');
  return new Set(list(registered).map(text));
}

/** Whether that user is still signed in: the phone may belong to somebody else by now. */
const isSignedIn = (userToken: string) => text(store.getState().userData.userToken) === userToken;

async function matchContacts(phoneBook: readonly Contact[], userToken: string, country: string) {
  const rows = contactRows(phoneBook, country);
  const keep = (registered: ReadonlySet<string>) =>
    AppDatabase.active.action(async write => {
      if (!isSignedIn(userToken)) return;
      await write.remove('contacts', {});
      await write.put(
        'contacts',
        rows.map(row => ({ ...row, isQxNumber: registered.has(row.userName) })),
      );
    });
  // Until the server has told who uses the app, the phone book is shown as it is.
  const [known] = await AppDatabase.active.fetch('contacts', { limit: 1 });
  if (!known) await keep(new Set());
  await keep(
    await findRegistered(
      rows.map(({ userName }) => userName),
      userToken,
    ),
  );
  if (isSignedIn(userToken)) await entries.set('syncDate', dayOf(new Date()));
}

let running: { userToken: string; work: Promise<void> } | undefined;

/**
 * Finds out which people in the phone book use the app, and keeps the whole book in the contacts table. `code` is the
 * dialing code chosen at sign-in; without one the phone's country decides. It never fails: without an answer the old
 * contacts stay, the store says so, and the next call tries again.
 */
export function syncContacts(phoneBook: readonly Contact[], userToken: string, code = ''): Promise<void> {
  const country = code || (countryDialingCodes.find(row => row.code === region())?.dialingCode ?? '');
  if (!settings.contactPassphrase) {
    console.warn('Contacts are not matched: this build has no passphrase for them');
    return Promise.resolve();
  }
  // The run under way may be the previous user's.
  if (running?.userToken === userToken) return running.work;
  store.dispatch(syncing());
  const work = matchContacts(phoneBook, userToken, country)
    .then(
      () => finishedSyncing(),
      error => {
        console.warn('The contacts could not be matched', error);
        return syncFailed();
      },
    )
    .then(end => {
      if (running?.work !== work) return;
      running = undefined;
      store.dispatch(isSignedIn(userToken) ? end : finishedSyncing());
    });
  running = { userToken, work };
  return work;
}
