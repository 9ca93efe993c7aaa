import { AppDatabase } from '@/database/AppDatabase';
import { appState } from '@/platform/appState';
import { type ChatClient, Refused } from './ChatClient';
import { chatClient, followClient } from './currentClient';
import { loadMissedMessages } from './history';
import { keepUp } from './keepUp';
import { readMessages } from './readMessages';
import { Scope } from './Scope';

/** In milliseconds: an open room asks for news this often while there is no realtime line. */
const POLL = 5000;

/** Listens to a room over one connection, and fetches what was missed before the line opened or while it was broken. */
function follow(client: ChatClient, { rid, lastOpen }: { rid: string; lastOpen?: Date }): Scope {
  const { line } = client;
  const scope = new Scope();
  const { now, later } = keepUp(client, scope, POLL, async () => {
    const news = await loadMissedMessages(rid, lastOpen);
    const isRead = news.every(({ u }) => u?._id === client.login?.userId);
    if (!isRead && appState() === 'active') await readMessages(rid, new Date());
    return true;
  });
  scope.own(line.on('close', later));
  // Some networks let only requests through.
  if (!line.isOpen) void now();

  scope.own(line.subscribe('stream-notify-room', `${rid}/typing`));
  scope.own(line.subscribe('stream-notify-room', `${rid}/deleteMessage`));
  // The last stream that the server accepts: all that came before is fetched then.
  scope.own(line.subscribe('stream-room-messages', rid, now));
  return scope;
}

let open = new Scope();

/** Keeps the open room up to date, until `stop` is called or another room is opened. */
export function subscribeRoom(rid: string, lastOpen?: Date): { stop: () => void } {
  open.end();
  const scope = new Scope();
  open = scope;
  let following = new Scope();
  scope.own(
    followClient(client => {
      following.end();
      if (client) following = follow(client, { rid, lastOpen });
    }),
  );
  scope.own(() => following.end());
  return { stop: () => scope.end() };
}

const pathTypes: Record<string, string> = { direct: 'im', group: 'groups' };

/** Whether the room of a path like "group/name" can be opened; the server opens it if necessary. */
export async function canOpenRoom({ rid, path }: { rid: string; path: string }): Promise<boolean> {
  const [type = ''] = path.split('/');
  if (type === 'channel') return true;
  try {
    if (await AppDatabase.active.get('subscriptions', rid)) return true;
    await (await chatClient()).post(`${pathTypes[type]}.open`, { roomId: rid });
    return true;
  } catch (error) {
    return error instanceof Refused && error.message.includes('is already open');
  }
}
