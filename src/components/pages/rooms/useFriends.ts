import { byTitle, friendsOf } from '@/components/organism/chat/contactList';
import { useLiveQuery } from '@/database/useLiveQuery';
import { useAppSelector } from '@/store/store';

/** The contacts who use the app, by name; undefined until they have been read. */
export function useFriends() {
  const own = useAppSelector(({ userData }) => userData.user.username);
  const contacts = useLiveQuery('contacts', friendsOf(own));
  return contacts && byTitle(contacts);
}
