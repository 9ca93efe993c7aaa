import { at, isRecord, list, record, text } from '@/api/read';
import { AppDatabase } from '@/database/AppDatabase';
import { type ChatMessage, MessageStatus } from '@/database/messageShape';
import { randomMessageId } from '@/database/randomMessageId';
import type { Writer } from '@/database/Writer';
import type { ChatClient } from './ChatClient';
import { announceMessages, isNewerMessage } from './newMessages';
import { changeRooms, forgetRoom, mergeRoom, type RoomSubscription, roomFields } from './rooms';

type Change = {
  room: RoomSubscription;
  /** Whether the change may add a room: only the user's own record of a room does. */
  mayBeNew: boolean;
};

/** Applies changes to the stored rooms. Returns the new messages among them. */
async function storeChanges(write: Writer, changes: Change[]): Promise<ChatMessage[]> {
  const ids = changes.map(({ room }) => room.id);
  const stored = await AppDatabase.active.fetch('subscriptions', { where: { id: { in: ids } } });
  const lastMessages = new Map(stored.map(({ id, lastMessage }) => [id, lastMessage]));
  const rows: RoomSubscription[] = [];
  const news: ChatMessage[] = [];
  for (const { room, mayBeNew } of changes) {
    const { id, lastMessage } = room;
    const known = lastMessages.get(id);
    if (known !== undefined) {
      rows.push(room);
      if (lastMessage && isNewerMessage(lastMessage, known)) news.push({ ...lastMessage, rid: id });
    } else if (mayBeNew) {
      rows.push({ ...room, roomUpdatedAt: new Date() });
    } else continue;
    lastMessages.set(id, lastMessage ?? known ?? null);
  }
  await write.put('subscriptions', rows);
  return news;
}

/** Handles the server's messages for this user, as long as the connection lasts. */
export function userEvents(client: ChatClient) {
  let waiting: Change[] = [];
  let isStoring = false;

  /** Collects the changes that come while others are being stored, and then writes them together. */
  async function change(room: RoomSubscription, { mayBeNew }: { mayBeNew: boolean }) {
    waiting.push({ room, mayBeNew });
    if (isStoring) return;
    isStoring = true;
    while (waiting.length > 0) {
      const changes = waiting;
      waiting = [];
      try {
        announceMessages(await changeRooms(async write => (client.isClosed ? [] : storeChanges(write, changes))));
      } catch (error) {
        failed(error);
      }
    }
    isStoring = false;
  }

  async function subscriptionChanged(kind: unknown, subscription: Record<string, unknown>) {
    if (kind !== 'removed') return change(mergeRoom(subscription), { mayBeNew: true });
    const rid = text(subscription.rid);
    waiting = waiting.filter(({ room }) => room.id !== rid);
    await forgetRoom(rid);
  }

  async function roomChanged(kind: unknown, room: Record<string, unknown>) {
    if (kind !== 'updated' && kind !== 'inserted') return;
    const id = text(room._id);
    const fields = roomFields(room, { id, t: room.t });
    if (room.lastMessage) return change({ id, ...fields }, { mayBeNew: false });
    void change({ id, ...fields, unread: 0, roomUpdatedAt: new Date() }, { mayBeNew: false });
    // Messages that the server never had stay: they aren't among those that were deleted there.
    await AppDatabase.active.action(write => write.remove('messages', { rid: id, status: MessageStatus.SENT }));
  }

  /** Handles one event; a faulty one is skipped. */
  return async (message: Record<string, unknown>): Promise<void> => {
    if (message.msg === 'added') return;
    const name = text(at(message, 'fields', 'eventName')).replace(/^[^/]*\//, '');
    const [first, second] = list(at(message, 'fields', 'args'));
    try {
      if (name.includes('subscriptions')) await subscriptionChanged(first, record(second));
      if (name.includes('rooms')) await roomChanged(first, record(second));
      if (name.includes('message') && isRecord(first)) await noticeCame(first);
    } catch (error) {
      failed(error);
    }
  };
}

const failed = (error: unknown) => console.warn('What changed in the chats could not be taken in', error);

/** Stores a message that the server shows only to this user and doesn't keep. */
async function noticeCame(notice: Record<string, unknown>) {
  const id = randomMessageId(17);
  const now = new Date();
  await AppDatabase.active.action(write =>
    write.put('messages', [
      {
        id,
        _id: id,
        rid: notice.rid,
        msg: notice.msg,
        ts: now,
        _updatedAt: now,
        status: MessageStatus.SENT,
        u: { _id: id, username: 'chat' },
      },
    ]),
  );
}
