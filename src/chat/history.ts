import { at, list } from '@/api/read';
import { AppDatabase } from '@/database/AppDatabase';
import { type ChatMessage, MessageStatus } from '@/database/messageShape';
import { type ChatClient, isNo } from './ChatClient';
import { chatClient } from './currentClient';
import { readMoment, storeRoomMessages } from './messages';
import { sharedRuns } from './sharedRuns';

/** How many messages a page of the history holds. */
export const HISTORY_PAGE = 50;

const families: Record<string, string> = { c: 'channels', d: 'im', p: 'groups' };

/** The family of REST calls that a type of room belongs to. */
export const roomTypeToApiType = (t: string): string | undefined => families[t];

const BEGINNING = new Date(0);

const moments = (records: unknown[], ...fields: string[]) =>
  records.flatMap(record => fields.map(field => readMoment(at(record, field))).find(Boolean) ?? []);
const earliest = (all: Date[]) => new Date(Math.min(...all.map(Number)));
const latest = (all: Date[]) => new Date(Math.max(...all.map(Number)));

/** When the server knew the last of these changes. */
const changeTimes = (records: unknown[]) => moments(records, '_updatedAt', '_deletedAt', 'ts');

type Room = {
  rid: string;
  /** Its type. */
  t: string;
};

/** The messages before a moment; the newest when there is none. */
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
  // Taken for an empty page, it would say that the history ends here.
  if (at(reply, 'status') === 'error' || !Array.isArray(messages)) throw new Error('The server sent no page');
  return messages;
}

async function loadPage(room: Room): Promise<ChatMessage[]> {
  const { rid } = room;
  const client = await chatClient();
  const { historyFrom = null } = (await AppDatabase.active.get('subscriptions', rid)) ?? {};
  // The server leaves out the moment that it is given, and the oldest stored message may share its own with another.
  const gap = historyFrom ? new Date(Number(historyFrom) + 1) : undefined;
  const update = await fetchPage(client, room, gap);
  const oldest = update.length < HISTORY_PAGE ? BEGINNING : earliest(moments(update, 'ts'));
  await client.whenIdle();
  const caughtUpTo = latest([BEGINNING, ...changeTimes(update)]);
  const stretch = { historyFrom: oldest, ...(!gap && { caughtUpTo }) };
  return storeRoomMessages({ rid, update, room: { was: { historyFrom }, is: stretch } });
}

/**
 * Loads and stores the next page of a room: the newest first, where catching up begins, then the one before what is
 * stored without a gap. Only the room's row tells where that is, since single messages can lie anywhere. Empty when there
 * is nothing more; nothing without an answer.
 */
export const loadMessagesForRoom = (room: Room): Promise<ChatMessage[] | 'refused' | undefined> =>
  loadPage(room).catch(error => (isNo(error) ? 'refused' : undefined));

/** The moment from which on something may be missing in a room where catching up hasn't begun yet. */
async function missedSince(rid: string, opened: Date): Promise<Date> {
  // The phone's clock may run ahead of the server's; a message that came from there tells the server's time.
  const [newest] = await AppDatabase.active.fetch('messages', {
    where: { rid, status: MessageStatus.SENT },
    newest: 'ts',
    limit: 1,
  });
  return earliest([opened, newest?.ts ?? opened]);
}

/**
 * Fetches and stores what changed in a room while nobody listened, deletions too. It goes on where the last catching up
 * ended: reading a room moves its "last opened", but what a broken line kept back still has to come. Resolves with the
 * messages that came.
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
