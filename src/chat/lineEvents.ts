import { at, isRecord, list, record, text } from '@/api/read';
import { AppDatabase } from '@/database/AppDatabase';
import { roomMessageReceived, setActiveUser, setUser, someoneTyping } from '@/store/chat';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import type { ChatClient } from './ChatClient';
import { prepareServerMessage, storeRoomMessages } from './messages';
import { playSound } from './playSound';
import { readMessages } from './readMessages';
import type { Scope } from './Scope';

const WINDOW = 1000;
const TYPING_ENDS = 5000;
const PRESENCE_FLUSH = 2000;

type Message = Record<string, unknown>;

/** Stores a message of the room on the screen, marks the room read and lets it be heard. */
async function handleMessageReceived(raw: unknown, client: ChatClient): Promise<void> {
  const message = prepareServerMessage(raw);
  if (!message || (await entries.get('RoomId')) !== message.rid) return;
  store.dispatch(roomMessageReceived());
  // A reaction or an edit brings a known message again, silently.
  const known = await AppDatabase.active.get('messages', message._id);
  await client.whenIdle();
  void readMessages(message.rid, new Date());
  await storeRoomMessages({ rid: message.rid, update: [raw] });
  const { user, chatSound } = store.getState().userData;
  if (!known && chatSound && message.u?._id !== user.id) playSound('msgreceived.mp3');
}

/**
 * Messages of the open room. The first one opens a window; when it closes, that one is handled and the others of the
 * same second are stored with it, each in its latest form.
 */
function roomMessages(scope: Scope, client: ChatClient) {
  const waiting = new Map<string, unknown>();
  let isOpen = false;

  const close = () => {
    isOpen = false;
    const [first, ...others] = waiting.values();
    waiting.clear();
    const byRoom = new Map<string, unknown[]>();
    for (const message of others) {
      const rid = text(at(message, 'rid'));
      byRoom.set(rid, [...(byRoom.get(rid) ?? []), message]);
    }
    const work = [
      handleMessageReceived(first, client),
      ...[...byRoom].map(([rid, update]) => storeRoomMessages({ rid, update })),
    ];
    // What can't be stored now comes again with the next catching up.
    Promise.all(work).catch(error => console.warn('Messages could not be stored', error));
  };

  return {
    take(message: unknown) {
      const id = text(at(message, '_id'));
      if (!id) return;
      waiting.set(id, message);
      if (!isOpen) scope.after(WINDOW, close);
      isOpen = true;
    },
    forget: (id: string) => waiting.delete(id),
  };
}

/** Who is typing, until they say that they stopped or five seconds have passed. */
function typingNotice(scope: Scope, rid: string, [name, typing]: unknown[]) {
  const notice = { _rid: rid, username: text(name), typing: typing === true };
  store.dispatch(someoneTyping(notice));
  if (typing) scope.after(TYPING_ENDS, () => store.dispatch(someoneTyping({ ...notice, typing: false })));
}

/** Collects who came and went, and tells the store once a burst is over. */
function presence(scope: Scope) {
  let batch: Record<string, Message> = {};
  let cancel = () => {};
  return ({ id, fields }: Message) => {
    const { activeUsers, serverlogin } = store.getState();
    const user = text(id);
    if (isRecord(fields) && serverlogin.user && serverlogin.user.id === user) store.dispatch(setUser(fields));
    batch[user] = isRecord(fields) ? { ...activeUsers[user], ...batch[user], ...fields } : {};
    cancel();
    cancel = scope.after(PRESENCE_FLUSH, () => {
      store.dispatch(setActiveUser(batch));
      batch = {};
    });
  };
}

/** Takes in what the server says on the line, as long as the scope lasts. */
export function listenToLine(client: ChatClient, scope: Scope) {
  const window = roomMessages(scope, client);
  const args = (message: Message) => list(at(message, 'fields', 'args'));
  scope.own(client.line.on('users', presence(scope)));
  scope.own(client.line.on('stream-room-messages', message => window.take(args(message)[0])));
  scope.own(
    client.line.on('stream-notify-room', message => {
      const [rid = '', kind] = text(record(message.fields).eventName).split('/');
      if (kind === 'typing') typingNotice(scope, rid, args(message));
      const gone = text(at(args(message)[0], '_id'));
      if (kind !== 'deleteMessage' || !gone) return;
      window.forget(gone);
      AppDatabase.active.action(write => write.remove('messages', { id: gone })).catch(() => {});
    }),
  );
}
