import { text } from '@/api/read';
import { shouldSyncContacts, syncContacts } from '@/chat/ContactSync';
import { readContacts } from '@/platform/contacts';
import { alert } from '@/platform/notices';
import { store } from '@/store/store';

export const errorText = (error: unknown) => (error instanceof Error ? error.message : text(error));

/**
 * Begins to match the phone book against the registered users, if that is due or `isWanted`. Ask for the permission
 * first.
 */
export async function matchPhoneBook({ isWanted = false } = {}) {
  if (!isWanted && !(await shouldSyncContacts())) return;
  const contacts = await readContacts().catch(error => alert('Error: ', errorText(error)));
  const { userToken, code } = store.getState().userData;
  if (contacts) void syncContacts(contacts, text(userToken), code);
}
