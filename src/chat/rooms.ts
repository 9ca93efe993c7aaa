import { at, isRecord, list, record, text } from '@/api/read';
import { AppDatabase } from '@/database/AppDatabase';
import { type ChatMessage, MessageStatus } from '@/database/messageShape';
import type { Fields } from '@/database/rows';
import type { Writer } from '@/database/Writer';
import { roomsFailure, roomsSuccess } from '@/store/chat';
import { store } from '@/store/store';
import { isRefusal, listIn } from './ChatClient';
import { chatClient } from './currentClient';
import { isDeleted, namedField, normalizeMessageFields, readMoment } from './messages';
import { announceMessages, isNewerMessage } from './newMessages';

/** A row of the room list, by the room's id. A missing property keeps its stored value. */
export type RoomSubscription = Fields<'subscriptions'> & { id: string; lastMessage?: ChatMessage | null };

/** The fields from the user's own record of a room. */
function subscriptionFields(subscription: Record<string, unknown>): RoomSubscription {
  const { _id, rid, f, t, ts, ls, name, fname, open, alert, unread, userMentions, lastOpen } = subscription;
  return {
    id: text(rid),
    ...{ _id, rid, f, t, ts, ls, fname, open, alert, unread, userMentions, lastOpen },
    name: text(name) || text(fname),
    roles: list(subscription.roles).map(role => (at(role, 'value') === undefined ? namedField(role) : role)),
    notifications: subscription.mobilePushNotifications === 'nothing',
    blocked: Boolean(subscription.blocked),
    blocker: Boolean(subscription.blocker),
  };
}

/** The fields from the room's record, which all members share. A field that is missing there is removed here. */
export function roomFields(room: Record<string, unknown>, { id, t, url }: { id: string; t: unknown; url?: unknown }) {
  const changed = readMoment(room._updatedAt);
  const fields = record(room.customFields);
  const ownPicture = text(room.url) || text(url);
  const picture = t === 'p' ? `/roomavatar/${id}?T=${changed?.toISOString() ?? ''}` : undefined;
  return {
    roomUpdatedAt: changed ?? null,
    lastMessage: normalizeMessageFields(room.lastMessage) ?? null,
    ro: room.ro ?? null,
    description: room.description ?? null,
    topic: room.topic ?? null,
    announcement: room.announcement ?? null,
    reactWhenReadOnly: room.reactWhenReadOnly ?? null,
    archived: room.archived ?? null,
    joinCodeRequired: room.joinCodeRequired ?? null,
    broadcast: room.broadcast ?? null,
    muted: list(room.muted).filter(Boolean).map(namedField),
    ...(isRecord(room.customFields) && {
      customFields: text(fields.groupName) ? JSON.stringify(fields) : null,
      roomType: fields.type ? text(fields.parent_roomId) || null : null,
    }),
    roomImg: ownPicture || picture,
  };
}

/** The user's record of a room, combined with the room's own. */
export function mergeRoom(subscription: Record<string, unknown>, room?: Record<string, unknown>): RoomSubscription {
  const fields = subscriptionFields(subscription);
  return room ? { ...fields, ...roomFields(room, { id: fields.id, t: fields.t, url: subscription.url }) } : fields;
}

/** Combines each subscription with its room. Without the room's record, its stored fields stay. */
export function pairSubscriptionsWithRooms(
  subscriptions: readonly unknown[],
  rooms: readonly unknown[],
): RoomSubscription[] {
  const byId = new Map(rooms.filter(isRecord).map(room => [room._id, room]));
  return subscriptions
    .filter(isRecord)
    .filter(({ rid }) => text(rid))
    .map(subscription => mergeRoom(subscription, byId.get(subscription.rid)));
}

const allOf = async (path: string) => listIn(await (await chatClient()).get(path), 'update');

/** All records that the user has of their rooms, and those of the rooms themselves. */
export const getRooms = () => Promise.all([allOf('subscriptions.get'), allOf('rooms.get')]);

type Change<Result> = (write: Writer) => Promise<Result>;

/** For each room list that is being fetched: the changes since the request. */
const newer = new Set<Change<unknown>[]>();

/** Writes a single change of the room list. A list that was requested earlier but arrives later doesn't undo it. */
export function changeRooms<Result>(change: Change<Result>): Promise<Result> {
  for (const changes of newer) changes.push(change);
  return AppDatabase.active.action(change);
}

/** Shows a change of one room that the server has confirmed. */
export const changeRoom = (rid: string, fields: Fields<'subscriptions'>) =>
  changeRooms(write => write.update('subscriptions', { id: rid }, fields));

/** Removes a room that the user has left, with its discussions and its unsent messages. */
export const forgetRoom = (rid: string) =>
  changeRooms(async write => {
    const below = await AppDatabase.active.fetch('subscriptions', { where: { roomType: rid } });
    const gone = { in: [rid, ...below.map(({ id }) => id)] };
    await write.remove('subscriptions', { id: gone });
    await write.remove('messages', { rid: gone });
    await write.remove('uploads', { rid: gone });
  });

/** Last messages that the user hasn't read and that this phone doesn't have yet. */
async function unreadNews(rooms: RoomSubscription[]): Promise<ChatMessage[]> {
  const unread = rooms.filter(room => room.unread);
  const where = { id: { in: unread.map(({ id }) => id) } };
  const stored = new Map((await AppDatabase.active.fetch('subscriptions', { where })).map(room => [room.id, room]));
  return unread.flatMap(({ id, lastMessage }) =>
    lastMessage && isNewerMessage(lastMessage, stored.get(id)?.lastMessage ?? null) ? { ...lastMessage, rid: id } : [],
  );
}

/**
 * Makes the stored room list match the server's, without the rooms that the user has left. Then it repeats the changes
 * that are newer than this list. Returns the new messages.
 */
export async function storeRooms(rooms: RoomSubscription[], changes: Change<unknown>[] = []): Promise<ChatMessage[]> {
  const lastMessages = rooms.flatMap(({ id, lastMessage }) =>
    lastMessage && !isDeleted(lastMessage)
      ? { ...lastMessage, id: lastMessage._id, rid: id, status: MessageStatus.SENT }
      : [],
  );
  return AppDatabase.active.action(async write => {
    const news = await unreadNews(rooms);
    await write.put('subscriptions', rooms);
    await write.remove('subscriptions', { id: { notIn: rooms.map(({ id }) => id) } });
    await write.put('messages', lastMessages);
    for (const change of changes) await change(write);
    return news;
  });
}

let asked = 0;
let stored = 0;

/**
 * Brings the room list up to date, and announces new messages if `tellsNews`. It never fails: the store says how it
 * ended. False when the server didn't answer.
 */
export async function handleRoomsRequest({ tellsNews = false } = {}): Promise<boolean> {
  asked += 1;
  const mine = asked;
  const changes: Change<unknown>[] = [];
  newer.add(changes);
  try {
    const [subscriptions, rooms] = await getRooms();
    // An older answer must not undo a newer one.
    if (mine < stored) return true;
    stored = mine;
    const merged = pairSubscriptionsWithRooms(subscriptions, rooms);
    if (merged.length === 0) return true;
    const news = await storeRooms(merged, changes).catch(error => {
      console.warn('The room list could not be stored', error);
      return [];
    });
    if (tellsNews) announceMessages(news);
    store.dispatch(roomsSuccess());
    return true;
  } catch (error) {
    // Only the server's own refusal says something about the session; a lost answer doesn't.
    if (!isRefusal(error)) return false;
    const { status, data } = error;
    if (store.getState().auth.isLoggedIn) store.dispatch(roomsFailure({ status, data }));
    return true;
  } finally {
    newer.delete(changes);
  }
}
