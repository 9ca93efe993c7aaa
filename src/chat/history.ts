import { at, list } from '@/api/read';
import { AppDatabase } from '@/database/AppDatabase';
import { type ChatMessage, MessageStatus } from '@/database/messageShape';
import { type ChatClient, isNo } from './ChatClient';
import { chatClient } from './currentClient';
import { readMoment, storeRoomMessages } from './messages';
import { sharedRuns } from './sharedRuns';

/** The number of messages on a page of the history. */
export const HISTORY_PAGE = 50;

const families: Record<string, string> = { c: 'channels', d: 'im', p: 'groups' };

/** The group of REST calls for a type of room. */
export const roomTypeToApiType = (t: string): string | undefined => families[t];

const BEGINNING = new Date(0);

const moments = (records: unknown[], ...fields: string[]) =>
  records.flatMap(record => fields.map(field => readMoment(at(record, field))).find(Boolean) ?? []);
const earliest = (all: Date[]) => new Date(Math.min(...all.map(Number)));
const latest = (all: Date[]) => new Date(Math.max(...all.map(Number)));

/** The times of these changes at the server. */
const changeTimes = (records: unknown[]) => moments(records, '_updatedAt', '_deletedAt', 'ts');

type Room = {
  rid: string;
  /** Its type. */
  t: string;
};

/** The messages before a moment; the newest ones without a moment. */
async function fetchPage(client: ChatClient, { rid, t }: Room, latest?: Date): Promise<unknown[]> {
  const reply =
    t === 'l'
      ? await client.line.call('loadHistory', rid, null, HISTORY_PAGE, latest)
      : await client.get(`${roomTypeToApiType(t)}.history`, {
          roomId: rid,
          count: HISTORY_PAGE,
          ...(latest && { latest: latest.toISOString() }),
        });
  const messages = at(reply, 'messages');
  // An error must not count as an empty page: that would mean that the history ends here.
  if (at(reply, 'status') === 'error' || !Array.isArray(messages)) throw new Error('The server sent no page');
  return messages;
}

async function loadPage(room: Room): Promise<ChatMessage[]> {
  const { rid } = room;
  const client = await chatClient();
  const { historyFrom = null } = (await AppDatabase.active.get('subscriptions', rid)) ?? {};
  // The server leaves out messages of exactly that moment, and the oldest stored message may share its moment with
  // another.
  const gap = historyFrom ? new Date(Number(historyFrom) + 1) : undefined;
  const update = await fetchPage(client, room, gap);
  const oldest = update.length < HISTORY_PAGE ? BEGINNING : earliest(moments(update, 'ts'));
  await client.whenIdle();
  const caughtUpTo = latest([BEGINNING, ...changeTimes(update)]);
  const stretch = { historyFrom: oldest, ...(!gap && { caughtUpTo }) };
  return storeRoomMessages({ rid, update, room: { was: { historyFrom }, is: stretch } });
}

/**
 * Loads and stores the next page of a room: first the newest, then the one before the messages that are stored without
 * a gap. The room's row remembers where they begin, since single older messages can be stored too. Hands back an empty
 * list when there is nothing more, and undefined without an answer.
 */
export const loadMessagesForRoom = (room: Room): Promise<ChatMessage[] | 'refused' | undefined> =>
  loadPage(room).catch(error => (isNo(error) ? 'refused' : undefined));

/** The moment since when messages may be missing, in a room that has never caught up. */
async function missedSince(rid: string, opened: Date): Promise<Date> {
  // The phone's clock may be ahead of the server's; a message from the server tells the server's time.
  const [newest] = await AppDatabase.active.fetch('messages', {
    where: { rid, status: MessageStatus.SENT },
    newest: 'ts',
    limit: 1,
  });
  return earliest([opened, newest?.ts ?? opened]);
}

/**
 * Fetches and stores all changes that a room has missed, deletions too. It continues where it ended last, not at the
 * room's "last opened": reading moves that, though a broken line may still owe older messages. Hands back the messages
 * that came.
 */
export const loadMissedMessages = sharedRuns(async (rid: string, start?: Date): Promise<ChatMessage[]> => {
  const client = await chatClient();
  const room = await AppDatabase.active.get('subscriptions', rid);
  const opened = start ?? room?.lastOpen;
  const ended = room?.caughtUpTo ?? null;
  const since = ended ?? (opened && (await missedSince(rid, opened)));
  if (!since) return room ? loadPage({ rid, t: room.t }) : [];
  const reply = await client.get('chat.syncMessages', { roomId: rid, lastUpdate: since.toISOString() });
  const update = list(at(reply, 'result', 'updated'));
  const remove = list(at(reply, 'result', 'deleted'));
  const caughtUpTo = latest([since, ...changeTimes([...update, ...remove])]);
  await client.whenIdle();
  return storeRoomMessages({
    rid,
    update,
    remove,
    room: { was: { caughtUpTo: ended }, is: { caughtUpTo, ...(!room?.historyFrom && { historyFrom: since }) } },
  });
});
