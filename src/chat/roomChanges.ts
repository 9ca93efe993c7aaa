import { at, isRecord, list, record, text } from '@/api/read';
import { AppDatabase } from '@/database/AppDatabase';
import { type ChatMessage, MessageStatus } from '@/database/messageShape';
import { randomMessageId } from '@/database/randomMessageId';
import type { SubscriptionRecord } from '@/database/tables';
import { createChannel, show } from '@/platform/notifications';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import { moment } from './messages';
import { changeRooms, merge, type RoomSubscription, roomFields } from './rooms';

const CHANNEL = 'messaging-channel';

/** A group's custom fields are stored as JSON text; its name for people stands in them. */
export function groupName(customFields: unknown): string {
  try {
    return text(at(JSON.parse(text(customFields) || '{}'), 'groupName'));
  } catch {
    return '';
  }
}

async function announce({ rid, t, name, fname, customFields }: SubscriptionRecord, message: ChatMessage) {
  const title = groupName(customFields) || fname || name;
  await createChannel({
    id: CHANNEL,
    name: 'Messaging',
    description: 'Kavela incomming messages',
    sound: 'default',
    importance: 'high',
    vibration: true,
  });
  await show({
    title: 'New message',
    message: `${title}: ${message.msg || text(message.attachments[0]?.title)}`,
    data: { ProfileName: title, rid, roomType: t, userName: name },
    channel: CHANNEL,
    sound: 'default',
  });
}

/** Whether the user should hear of a room's last message: it is new, somebody else's, and not on the screen. */
async function isNews(last: ChatMessage | null | undefined, before: SubscriptionRecord): Promise<boolean> {
  const known = before.lastMessage;
  // After a deletion the last message is an older one.
  const isNewer = last && last._id !== known?._id && Number(moment(last.ts)) > Number(moment(known?.ts) ?? 0);
  if (!isNewer || last.u?._id === store.getState().userData.user.id) return false;
  const [background, openRoom] = await Promise.all([entries.get('AppBackground'), entries.get('RoomId')]);
  return background === 'background' || openRoom !== before.rid;
}

/** Writes a change over the stored room, and tells the user of a new message. */
async function applyChange(change: RoomSubscription, { mayBeNew }: { mayBeNew: boolean }) {
  const { id, lastMessage } = change;
  const before = await changeRooms(async write => {
    const stored = await AppDatabase.active.get('subscriptions', id);
    if (stored || mayBeNew)
      await write.put('subscriptions', [stored ? change : { ...change, roomUpdatedAt: new Date() }]);
    return stored;
  });
  if (!before || !lastMessage || !(await isNews(lastMessage, before))) return;
  const now = await AppDatabase.active.get('subscriptions', id);
  if (now) await announce(now, lastMessage);
}

async function subscriptionChanged(kind: unknown, subscription: Record<string, unknown>) {
  const rid = text(subscription.rid);
  if (kind !== 'removed') return applyChange(merge(subscription), { mayBeNew: true });
  await changeRooms(async write => {
    await write.remove('subscriptions', { id: rid });
    await write.remove('messages', { rid });
  });
}

async function roomChanged(kind: unknown, room: Record<string, unknown>) {
  if (kind !== 'updated' && kind !== 'inserted') return;
  const id = text(room._id);
  await applyChange({ id, ...roomFields(room, { id, t: room.t }) }, { mayBeNew: false });
  if (room.lastMessage) return;
  await AppDatabase.active.action(async write => {
    await write.update('subscriptions', { id }, { unread: 0, roomUpdatedAt: new Date() });
    // What the server never had isn't among those that were deleted there.
    await write.remove('messages', { rid: id, status: MessageStatus.SENT });
  });
}

/** A message that the server shows only to this user, and keeps nowhere. */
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

/** Takes in what the server tells this user. One event that can't be used doesn't keep the next from being. */
export async function handleUserEvent(message: Record<string, unknown>): Promise<void> {
  if (message.msg === 'added') return;
  const name = text(at(message, 'fields', 'eventName')).replace(/^[^/]*\//, '');
  const [first, second] = list(at(message, 'fields', 'args'));
  try {
    if (name.includes('subscriptions')) await subscriptionChanged(first, record(second));
    if (name.includes('rooms')) await roomChanged(first, record(second));
    if (name.includes('message') && isRecord(first)) await noticeCame(first);
  } catch (error) {
    console.warn(`The change "${name}" could not be stored`, error);
  }
}
