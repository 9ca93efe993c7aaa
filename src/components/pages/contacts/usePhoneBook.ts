import { useEffect, useState } from 'react';
import { errorText, matchPhoneBook } from '@/components/organism/phoneBook';
import { alert } from '@/platform/notices';
import { askPermission, type PermissionAnswer } from '@/platform/permissions';

/** The page opens first, and then asks. */
const ASK_AFTER = 500;

/** An answer that was yes stays one while the app runs: a phone ends the apps that it takes a permission from. */
let known: PermissionAnswer | undefined;

/** Asks for the phone book when the page opens, and matches it when that is due or wanted. */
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
