import { userAvatar } from '@/api/avatar';
import { text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { groupName } from '@/chat/newMessages';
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

export const roomTitle = (
  { customFields, name, fname }: Pick<SubscriptionRecord, 'customFields' | 'name' | 'fname'>,
  nameOf: Names,
) => groupName(customFields) || nameOf(name) || fname || name;

export const roomImage = ({ roomImg, name }: Pick<SubscriptionRecord, 'roomImg' | 'name'>) =>
  roomImg ? `${ChatService.QuorinChatURL}${encodeURI(roomImg)}&format=png&height=15&width=15` : userAvatar(name);

/** What the room list shows of a room's last message. */
export function lastMessageText({ lastMessage }: Pick<SubscriptionRecord, 'lastMessage'>, nameOf: Names): string {
  if (!lastMessage) return 'No message';
  const [attachment] = lastMessage.attachments;
  if (!attachment) return systemLine(lastMessage, nameOf) ?? text(lastMessage.msg);
  return attachment.text ? cleanQuotedText(text(lastMessage.msg)) : `${text(lastMessage.u?.name)} sent an attachment`;
}
