import { avatarAddress, userAvatar } from '@/api/avatar';
import { ChatService } from '@/chat/ChatService';
import type { Query } from '@/database/query';
import type { SubscriptionRecord } from '@/database/tables';

/** The rooms in the user's list, those with the newest messages first. */
export const chatRooms = (own = '') =>
  ({
    where: { open: true, t: { not: 'l' }, name: { not: own } },
    newest: 'roomUpdatedAt',
  }) satisfies Query<'subscriptions'>;

/**
 * The address of a room's picture. A person's picture keeps its address when it changes; with a `time` the phone loads
 * it again.
 */
export function roomImage({ roomImg, name }: Pick<SubscriptionRecord, 'roomImg' | 'name'>, time?: Date): string {
  if (roomImg) return `${ChatService.QuorinChatURL}${encodeURI(roomImg)}&format=png&height=15&width=15`;
  return time ? avatarAddress(name, time) : userAvatar(name);
}
