import { useEffect } from 'react';
import { byTitle, friendsOf } from '@/components/organism/chat/contactList';
import { matchPhoneBook } from '@/components/organism/phoneBook';
import { useLiveQuery } from '@/database/useLiveQuery';
import { askPermission } from '@/platform/permissions';
import { useAppSelector } from '@/store/store';

/** Matches the phone book, since no other page may have done that before. */
async function findFriends() {
  if ((await askPermission('contacts')) === 'granted') await matchPhoneBook();
}

/** The contacts who use the app, by name; `undefined` until they have been read. */
export function useFriends() {
  useEffect(() => {
    findFriends().catch(() => undefined);
  }, []);
  const own = useAppSelector(({ userData }) => userData.user.username);
  const contacts = useLiveQuery('contacts', friendsOf(own));
  return contacts && byTitle(contacts);
}
