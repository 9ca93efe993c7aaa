import { useEffect, useState } from 'react';
import { text } from '@/api/read';
import { shouldSyncContacts, sync } from '@/chat/ContactSync';
import { readContacts } from '@/platform/contacts';
import { alert } from '@/platform/notices';
import { type Answer, ask } from '@/platform/permissions';
import { store } from '@/store/store';

/** The page opens first, and then asks. */
const ASK_AFTER = 500;

/** An answer that was yes stays one while the app runs: a phone ends the apps that it takes a permission from. */
let known: Answer | undefined;

const messageOf = (error: unknown) => (error instanceof Error ? error.message : text(error));

/** Reads the phone book and starts to match it against the registered users. */
async function getContacts() {
  const contacts = await readContacts().catch(error => alert('Error: ', messageOf(error)));
  const { userToken, code } = store.getState().userData;
  if (contacts) void sync(contacts, text(userToken), code);
}

/** Asks for the phone book when the page opens, and matches it when that is due or wanted. */
export function usePhoneBook() {
  const [permissionStatus, setStatus] = useState(() => known);

  const reqestContactPermission = async ({ shouldGetContacts = false } = {}) => {
    try {
      const answer = await ask('contacts');
      known = answer === 'granted' ? answer : undefined;
      setStatus(answer);
      if (answer === 'granted' && (shouldGetContacts || (await shouldSyncContacts()))) await getContacts();
    } catch (error) {
      alert('Error', messageOf(error) || 'Terjadi kesalahan saat menyinkronkan kontak.');
    }
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: it asks once a visit
  useEffect(() => {
    const timer = setTimeout(reqestContactPermission, ASK_AFTER);
    return () => clearTimeout(timer);
  }, []);

  return { permissionStatus, reqestContactPermission };
}
