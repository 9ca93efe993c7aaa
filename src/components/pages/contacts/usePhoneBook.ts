import { useEffect, useState } from 'react';
import { errorText, matchPhoneBook } from '@/components/organism/phoneBook';
import { alert } from '@/platform/notices';
import { askPermission, type PermissionAnswer } from '@/platform/permissions';

/** In ms: the page opens first, and then asks for the permission. */
const ASK_AFTER = 500;

/** A permission that was given holds while the app runs: phones end an app when they take a permission from it. */
let known: PermissionAnswer | undefined;

/**
 * Asks for access to the phone book when the page opens. Matches it against the registered users if that is due or
 * wanted.
 */
export function usePhoneBook() {
  const [permissionStatus, setStatus] = useState(() => known);

  const reqestContactPermission = async ({ shouldGetContacts = false } = {}) => {
    try {
      const answer = await askPermission('contacts');
      known = answer === 'granted' ? answer : undefined;
      setStatus(answer);
      if (answer === 'granted') await matchPhoneBook({ isWanted: shouldGetContacts });
    } catch (error) {
      alert('Error', errorText(error) || 'Terjadi kesalahan saat menyinkronkan kontak.');
    }
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: it asks once a visit
  useEffect(() => {
    const timer = setTimeout(reqestContactPermission, ASK_AFTER);
    return () => clearTimeout(timer);
  }, []);

  return { permissionStatus, reqestContactPermission };
}
