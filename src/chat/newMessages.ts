import { text } from '@/api/read';
import { AppDatabase } from '@/database/AppDatabase';
import type { ChatMessage } from '@/database/messageShape';
import { createChannel, showNotification } from '@/platform/notifications';
import { queue } from '@/platform/queue';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { inSentence } from '@/translations/inSentence';
import { ContactNames } from './ContactNames';
import { lastMessageText } from './lastMessageText';
import { readMoment } from './messages';
import { roomTitle } from './roomTitle';

const CHANNEL = 'messaging-channel';

/**
 * Whether a room's last message is a new one. After a deletion it is an older one, and after a reaction the same again.
 */
export const isNewerMessage = (message: ChatMessage, known: ChatMessage | null): boolean =>
  message._id !== known?._id && Number(readMoment(message.ts)) > Number(readMoment(known?.ts) ?? 0);

/** Shows notifications for other people's messages in rooms that aren't on the screen. */
async function tell(messages: ChatMessage[]): Promise<void> {
  const own = store.getState().userData.user.id;
  const others = messages.filter(({ u }) => u?._id !== own);
  if (others.length === 0) return;
  const [background, openRoom] = await Promise.all([entries.get('AppBackground'), entries.get('RoomId')]);
  for (const message of others) {
    if (background !== 'background' && openRoom === message.rid) continue;
    const room = await AppDatabase.active.get('subscriptions', message.rid);
    if (!room) continue;
    const { rid, t, name } = room;
    const title = roomTitle(room, () => null);
    const file = text(message.attachments[0]?.title);
    await createChannel({
      id: CHANNEL,
      name: 'Messaging',
      description: 'Kavela incomming messages',
      sound: 'default',
      importance: 'high',
      vibration: true,
    });
    await showNotification({
      title: 'New message',
      message: `${inSentence(title)}: ${file || lastMessageText({ lastMessage: message }, ContactNames.getName)}`,
      data: { ProfileName: title, rid, roomType: t, userName: name },
      channel: CHANNEL,
      sound: 'default',
    });
  }
}

const inTurn = queue();

/** As `tell`, one batch after the other, so that the notifications keep the order of their messages. */
export function announceMessages(messages: ChatMessage[]) {
  inTurn(() => tell(messages)).catch(error => console.warn('New messages could not be announced', error));
}
