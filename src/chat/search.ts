import { at, isRecord, list, text } from '@/api/read';
import { AppDatabase } from '@/database/AppDatabase';
import type { Where } from '@/database/query';
import type { SubscriptionRecord } from '@/database/tables';
import { ContactNames } from './ContactNames';
import { currentClient } from './currentClient';
import { clientCalls, realtimeCalls } from './operations';
import { roomTitle } from './roomTitle';

const MOST = 7;

/** The fields that both the user's rooms and the server's results have. */
export type Room = Pick<
  SubscriptionRecord,
  'rid' | 't' | 'name' | 'fname' | 'customFields' | 'roomImg' | 'lastMessage'
>;

/** A room of the user, or a person or room that the server found: those have `search`. */
export type SearchEntry = Room & { search?: true };

const found = (fields: Pick<Room, 'rid' | 't' | 'name' | 'fname'>): SearchEntry => ({
  ...fields,
  customFields: null,
  roomImg: null,
  lastMessage: null,
  search: true,
});

type Wish = { text: string; filterUsers?: boolean; filterRooms?: boolean };

async function askServer(
  { text: wanted, filterUsers = true, filterRooms = true }: Wish,
  known: string[] = [],
): Promise<SearchEntry[]> {
  const answer = await realtimeCalls.spotlight(wanted, known, { users: filterUsers, rooms: filterRooms });
  const records = (field: string) => list(at(answer, field)).filter(isRecord);
  return [
    ...records('users').map(user => {
      // A person's chat is opened by their user name, so it stands in place of the room's id.
      const name = text(user.username);
      return found({ rid: name, t: 'd', name, fname: text(user.name) });
    }),
    ...records('rooms').map(({ _id, t, name, fname }) =>
      found({ rid: text(_id), t: text(t), name: text(name), fname: text(fname) }),
    ),
  ];
}

/** Rooms from the database; none when it can't be read, so that the search goes on. */
const storedRooms = (where: Where<'subscriptions'>): Promise<SubscriptionRecord[]> =>
  AppDatabase.active.fetch('subscriptions', { where, newest: 'roomUpdatedAt' }).catch(() => []);

/** Whether a room's title, or its person's number, contains the text. */
function isCalled(room: SubscriptionRecord, wanted: string): boolean {
  const names = [roomTitle(room, ContactNames.getName), room.name];
  return names.some(name => name.toLocaleLowerCase().includes(wanted.toLocaleLowerCase()));
}

let latest = new AbortController();

/**
 * Finds rooms and people by a part of their name: first on this phone, then at the server. A newer search cancels this
 * one.
 */
export async function search(wish: Wish): Promise<SearchEntry[]> {
  const wanted = wish.text.trim();
  latest.abort();
  latest = new AbortController();
  const { signal } = latest;
  if (!wanted) return [];
  const { filterUsers = true, filterRooms = true } = wish;
  const kind = filterUsers === filterRooms ? {} : { t: filterUsers ? 'd' : { not: 'd' } };
  const rooms = (await storedRooms(kind)).filter(room => isCalled(room, wanted)).slice(0, MOST);
  // Results from this phone don't wait until a line opens.
  const isOnLine = currentClient()?.line.isOpen ?? false;
  if (rooms.length >= MOST || signal.aborted || (rooms.length > 0 && !isOnLine)) return rooms;
  const names = rooms.map(({ name }) => name);
  const asked = askServer({ ...wish, text: wanted }, names).catch(() => []);
  const cancelled = new Promise<[]>(resolve => {
    signal.addEventListener('abort', () => resolve([]));
  });
  return [...rooms, ...(await Promise.race([asked, cancelled]))];
}

/**
 * The person with exactly this user name; undefined when there is none, since a name that only contains it is somebody
 * else's. It fails when the server has to be asked and doesn't answer.
 */
export async function findDirectUser(username: string): Promise<SearchEntry | undefined> {
  const [known] = await storedRooms({ name: username, t: 'd' });
  if (known) return known;
  const people = await askServer({ text: username, filterRooms: false });
  return people.find(({ t, name }) => t === 'd' && name === username);
}

/** The id of the chat with a person; the server starts one if there is none. */
export async function directRoom(username: string): Promise<string> {
  const [known] = await storedRooms({ name: username, t: 'd' });
  return known?.rid ?? text(at(await clientCalls.createDirectMessage(username), 'room', '_id'));
}
