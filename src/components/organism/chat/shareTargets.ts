import { userAvatar } from '@/api/avatar';
import { roomTitle } from '@/chat/roomTitle';
import type { ContactRecord, SubscriptionRecord } from '@/database/tables';
import { byTitle, titleOf } from './contactList';
import { roomImage } from './roomLook';

/** Somewhere to share something: a room by its id, or a friend by their user name, even without a chat so far. */
export type ShareTarget = { id: string; isFriend: boolean; title: string; image: string };

type Known = {
  rooms: readonly Pick<SubscriptionRecord, 'rid' | 'name' | 'fname' | 'customFields' | 'roomImg'>[];
  contacts: readonly Pick<ContactRecord, 'name' | 'number' | 'userName'>[];
};

/** The rooms and then the friends; in a search, the friends first. A friend stands for the chat with them. */
export function shareTargets({ rooms, contacts }: Known, sought = ''): ShareTarget[] {
  const friends = byTitle(contacts).map(contact => ({
    id: contact.userName,
    isFriend: true,
    title: titleOf(contact),
    image: userAvatar(contact.userName),
  }));
  const names = new Set(friends.map(({ id }) => id));
  const others = rooms
    .filter(({ name }) => !names.has(name))
    .map(room => ({ id: room.rid, isFriend: false, title: roomTitle(room, () => null), image: roomImage(room) }));
  const wanted = sought.trim().toLocaleLowerCase();
  if (!wanted) return [...others, ...friends];
  return [...friends, ...others].filter(({ title }) => title.toLocaleLowerCase().includes(wanted));
}
