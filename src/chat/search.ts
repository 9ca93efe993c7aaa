import { at, isRecord, list, text } from '@/api/read';
import { AppDatabase } from '@/database/AppDatabase';
import type { Where } from '@/database/query';
import type { SubscriptionRecord } from '@/database/tables';
import { clientCalls, realtimeCalls } from './operations';

const MOST = 7;

/** A room of the user, or a person or room that the server found: those have `search`. */
export type SearchEntry =
  | (SubscriptionRecord & { search?: undefined })
  | { search: true; rid: string; name: string; t: string; fname?: string; [field: string]: unknown };

type Wish = { text: string; filterUsers?: boolean; filterRooms?: boolean };

async function askServer(
  { text: wanted, filterUsers = true, filterRooms = true }: Wish,
  known: string[] = [],
): Promise<SearchEntry[]> {
  const found = await realtimeCalls.spotlight(wanted, known, { users: filterUsers, rooms: filterRooms });
  const users = list(at(found, 'users')).filter(isRecord);
  const rooms = list(at(found, 'rooms')).filter(isRecord);
  return [
    ...users.map(user => {
      const username = text(user.username);
      // Chats are opened by user name, so that is what a person goes by here.
      return { ...user, fname: text(user.name), rid: username, name: username, t: 'd', search: true } as const;
    }),
    ...rooms.map(
      room => ({ rid: text(room._id), t: text(room.t), ...room, name: text(room.name), search: true }) as const,
    ),
  ];
}

/** None when the database can't be read: a search doesn't fail for that. */
const storedRooms = (where: Where<'subscriptions'>): Promise<SubscriptionRecord[]> =>
  AppDatabase.active.fetch('subscriptions', { where, limit: MOST }).catch(() => []);

let latest = new AbortController();

/** Finds rooms and people by a part of their name: first here, then at the server. A newer search ends the waiting. */
export async function search(wish: Wish): Promise<SearchEntry[]> {
  const wanted = wish.text.trim();
  latest.abort();
  latest = new AbortController();
  const { signal } = latest;
  if (!wanted) return [];
  const { filterUsers = true, filterRooms = true } = wish;
  const kind = filterUsers === filterRooms ? {} : { t: filterUsers ? 'd' : { not: 'd' } };
  const rooms = await storedRooms({ name: { contains: wanted }, ...kind });
  if (rooms.length >= MOST || signal.aborted) return rooms;
  const names = rooms.map(({ name }) => name);
  const asked = askServer({ ...wish, text: wanted }, names).catch(() => []);
  const cancelled = new Promise<[]>(resolve => {
    signal.addEventListener('abort', () => resolve([]));
  });
  return [...rooms, ...(await Promise.race([asked, cancelled]))];
}

/**
 * The person with exactly this user name, or nothing: a name that merely contains it is somebody else's. It fails when
 * the server has to be asked and doesn't answer.
 */
export async function findDirectUser(username: string): Promise<SearchEntry | undefined> {
  const [known] = await storedRooms({ name: username, t: 'd' });
  if (known) return known;
  const found = await askServer({ text: username, filterRooms: false });
  return found.find(({ t, name }) => t === 'd' && name === username);
}

/** The id of the chat with a person, which the server begins when there is none. */
export async function directRoom(username: string): Promise<string> {
  const [known] = await storedRooms({ name: username, t: 'd' });
  return known?.rid ?? text(at(await clientCalls.createDirectMessage(username), 'room', '_id'));
}
