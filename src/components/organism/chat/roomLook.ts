import { avatarAddress, userAvatar } from '@/api/avatar';
import { text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import type { Query } from '@/database/query';
import type { SubscriptionRecord } from '@/database/tables';
import { cleanQuotedText } from './messageText';
import { systemLine } from './systemLine';

/** The rooms that a user has in sight, the liveliest first. */
export const chatRooms = (own = '') =>
  ({
    where: { open: true, t: { not: 'l' }, name: { not: own } },
    newest: 'roomUpdatedAt',
  }) satisfies Query<'subscriptions'>;

type Names = (userName: string) => string | null;

/** A person's picture keeps its address when it changes; with a time the phone asks for it again. */
export function roomImage({ roomImg, name }: Pick<SubscriptionRecord, 'roomImg' | 'name'>, time?: Date): string {
  if (roomImg) return `${ChatService.QuorinChatURL}${encodeURI(roomImg)}&format=png&height=15&width=15`;
  return time ? avatarAddress(name, time) : userAvatar(name);
}

/** What the room list shows of a room's last message. */
export function lastMessageText({ lastMessage }: Pick<SubscriptionRecord, 'lastMessage'>, nameOf: Names): string {
  if (!lastMessage) return 'No message';
  const [attachment] = lastMessage.attachments;
  if (!attachment) return systemLine(lastMessage, nameOf) ?? text(lastMessage.msg);
  return attachment.text ? cleanQuotedText(text(lastMessage.msg)) : `${text(lastMessage.u?.name)} sent an attachment`;
}
