import { at, isRecord, list, record, text } from '@/api/read';
import { AppDatabase } from '@/database/AppDatabase';
import { appState, onAppState } from '@/platform/appState';
import { roomMessageReceived, setActiveUser, setUser, someoneTyping } from '@/store/chat';
import { entries } from '@/store/storage';
import { store } from '@/store/store';
import type { ChatClient } from './ChatClient';
import { storeRoomMessages } from './messages';
import { paced } from './paced';
import { playSound } from './playSound';
import { readMessages } from './readMessages';
import type { Scope } from './Scope';

/** In milliseconds: messages that come within this time are stored together. */
const TOGETHER = 100;
const READ_AGAIN = 1000;
const TYPING_ENDS = 5000;
const PRESENCE_FLUSH = 2000;

type Message = Record<string, unknown>;

/** The latest state of a message; without content it was deleted. */
type News = { id: string; rid: string; content?: unknown };

/** Stores the news of rooms that are followed. For the room on the screen it also marks them read and plays a sound. */
function roomMessages(scope: Scope, client: ChatClient) {
  let waiting = new Map<string, News>();

  const markRead = paced(scope, READ_AGAIN, async () => {
    const rid = await entries.get('RoomId');
    if (rid && appState() === 'active') await readMessages(rid, new Date());
  });
  scope.own(onAppState(markRead));

  async function storeNews(rid: string, news: News[]) {
    // A reaction or an edit sends a known message again: no sound for that.
    const known = await AppDatabase.active.fetch('messages', { where: { id: { in: news.map(({ id }) => id) } } });
    client.assertOpen();
    const messages = await storeRoomMessages({
      rid,
      update: news.flatMap(({ content }) => content ?? []),
      remove: news.filter(({ content }) => !content).map(({ id }) => ({ _id: id })),
    });
    if (messages.length === 0 || (await entries.get('RoomId')) !== rid) return;
    store.dispatch(roomMessageReceived());
    const { user, chatSound } = store.getState().userData;
    const others = messages.filter(({ u }) => u?._id !== user.id);
    if (others.length > 0) markRead();
    const isNew = others.some(({ _id }) => known.every(({ id }) => id !== _id));
    if (isNew && chatSound) playSound('msgreceived.mp3');
  }

  const storeWaiting = paced(scope, TOGETHER, async () => {
    const all = [...waiting.values()];
    waiting = new Map();
    for (const room of new Set(all.map(({ rid }) => rid))) {
      await storeNews(
        room,
        all.filter(({ rid }) => rid === room),
      );
    }
  });

  return (news: News) => {
    const before = waiting.get(news.id);
    // A deleted message stays deleted, though the server may still repeat it.
    const isDeleted = before && !before.content;
    if (!news.id || isDeleted) return;
    waiting.set(news.id, news);
    storeWaiting();
  };
}

/** Shows who is typing, until they stop or haven't typed for five seconds. */
function typingNotices(scope: Scope) {
  let cancel = () => {};
  return (rid: string, [name, typing]: unknown[]) => {
    const notice = { _rid: rid, username: text(name), typing: typing === true };
    const { _rid, username } = store.getState().room.userTypingData ?? {};
    // Somebody who isn't shown as typing needn't be removed.
    if (!typing && (_rid !== rid || username !== notice.username)) return;
    cancel();
    store.dispatch(someoneTyping(notice));
    if (typing) cancel = scope.after(TYPING_ENDS, () => store.dispatch(someoneTyping({ ...notice, typing: false })));
  };
}

/** Collects changes of people's presence, and stores them together once no more come. */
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

/** Handles the messages of the line, as long as the scope lasts. */
export function listenToLine(client: ChatClient, scope: Scope) {
  const take = roomMessages(scope, client);
  const takeTyping = typingNotices(scope);
  const args = (message: Message) => list(at(message, 'fields', 'args'));
  scope.own(client.line.on('users', presence(scope)));
  scope.own(
    client.line.on('stream-room-messages', message => {
      const [content] = args(message);
      take({ id: text(at(content, '_id')), rid: text(at(content, 'rid')), content });
    }),
  );
  scope.own(
    client.line.on('stream-notify-room', message => {
      const [rid = '', kind] = text(record(message.fields).eventName).split('/');
      if (kind === 'typing') takeTyping(rid, args(message));
      if (kind === 'deleteMessage') take({ id: text(at(args(message)[0], '_id')), rid });
    }),
  );
}
