import { AskerLeft, asker, unlessLeft } from '@/api/asker';
import { at, text } from '@/api/read';
import { NoAnswer } from '@/api/request';
import { AppDatabase } from '@/database/AppDatabase';
import { type Attachment, type Author, MessageStatus } from '@/database/messageShape';
import { randomMessageId } from '@/database/randomMessageId';
import type { MessageRecord } from '@/database/tables';
import { queue } from '@/platform/queue';
import { isNo } from './ChatClient';
import { chatClient } from './currentClient';
import { loadMissedMessages } from './history';
import { storeRoomMessages } from './messages';
import { withoutAnswered } from './messageText';

type Draft = {
  _id: string;
  rid: string;
  msg: string;
  tmid?: string;
  /** Cards. A quoted message isn't one: the server adds it, and it comes with the server's copy. */
  attachments?: Attachment[];
};

/** The answered message, as the server will attach it. */
const quoteOf = ({ msg, u, attachments }: MessageRecord): Attachment => ({
  text: msg,
  author_name: u?.username,
  fields: [],
  attachments: attachments ?? [],
});

/** In milliseconds: the pauses between the attempts to send a message that gets no answer. */
const PAUSES = [0, 1000, 3000];
const PATIENCE = 20_000;

/** Sends a message, again if no answer comes. The phone has chosen its id, so the server recognises a copy. */
async function insist({ _id, rid, msg, tmid, attachments }: Draft, writer: string): Promise<unknown> {
  const more = tmid ? { tmid } : attachments?.length && { attachments };
  const begun = Date.now();
  let failure: unknown;
  for (const pause of PAUSES) {
    if (Date.now() - begun > PATIENCE) break;
    if (pause) await new Promise(resolve => setTimeout(resolve, pause));
    if (asker() !== writer) throw new AskerLeft();
    try {
      const client = await chatClient();
      return await client.post('chat.sendMessage', { message: { _id, rid, msg, ...more } });
    } catch (error) {
      if (isNo(error)) throw error;
      failure = error;
    }
  }
  throw failure;
}

/**
 * Sends a message. If it answers one that was deleted meanwhile, the server refuses it; then it goes without the link
 * to that one.
 */
async function insistOn(draft: Draft, writer: string): Promise<unknown> {
  try {
    return await insist(draft, writer);
  } catch (error) {
    const { _id: id, rid, tmid } = draft;
    if (!isNo(error) || !tmid) throw error;
    await loadMissedMessages(rid);
    if (await AppDatabase.active.get('messages', tmid)) throw error;
    const msg = withoutAnswered(draft.msg);
    await AppDatabase.active.action(write =>
      write.update('messages', { id }, { msg, tmid: null, attachments: null, _updatedAt: new Date() }),
    );
    return insist({ _id: id, rid, msg }, writer);
  }
}

/** For each room: the queue of its messages, and how often one of them got no answer. */
const rooms = new Map<string, { inTurn: ReturnType<typeof queue>; breaks: number }>();

/**
 * Sends the messages of a room one by one: requests can overtake each other, and messages must arrive in their order.
 */
function inOrder(draft: Draft): Promise<unknown> {
  const room = rooms.get(draft.rid) ?? { inTurn: queue(), breaks: 0 };
  rooms.set(draft.rid, room);
  const { breaks } = room;
  const writer = asker();
  return room.inTurn(async () => {
    // A message before it has failed, and without that one it could mean something else.
    if (room.breaks > breaks) throw new NoAnswer('network');
    try {
      return await insistOn(draft, writer);
    } catch (error) {
      if (!isNo(error)) room.breaks += 1;
      throw error;
    }
  });
}

/** Changes a message's status, unless the server's copy has arrived meanwhile. */
const settle = ({ _id }: Draft, status: number) =>
  AppDatabase.active.action(write =>
    write.update('messages', { id: _id, status: MessageStatus.TEMP }, { status, _updatedAt: new Date() }),
  );

/** Sends a stored message, which afterwards no longer counts as being sent. Hands back the error if it has failed. */
async function deliver(draft: Draft): Promise<unknown> {
  try {
    const message = at(await inOrder(draft), 'message');
    if (text(at(message, '_id')) === draft._id) await storeRoomMessages({ rid: draft.rid, update: [message] });
    else await settle(draft, MessageStatus.SENT);
  } catch (error) {
    unlessLeft(error);
    await settle(draft, MessageStatus.ERROR);
    // The server may have the message all the same: then its copy replaces the failed one.
    await loadMissedMessages(draft.rid).catch(() => {});
    const row = await AppDatabase.active.get('messages', draft._id);
    return row?.status === MessageStatus.SENT ? undefined : error;
  }
}

/** Stores a message below the others of its room, even if the phone's clock is behind. */
const place = (draft: Draft, u: Author) =>
  AppDatabase.active.action(async write => {
    const { _id: id, rid, tmid } = draft;
    const now = new Date();
    const answered = tmid ? await AppDatabase.active.get('messages', tmid) : undefined;
    const [newest] = await AppDatabase.active.fetch('messages', { where: { rid }, newest: 'ts', limit: 1 });
    const ts = Math.max(Number(now), Number(newest?.ts) + 1 || 0);
    const attachments = answered ? [quoteOf(answered)] : draft.attachments;
    await write.put('messages', [{ ...draft, id, attachments, ts, _updatedAt: now, status: MessageStatus.TEMP, u }]);
  });

/**
 * Shows a message at once and sends it. It never fails: the message's row says how it ended. False when the phone
 * couldn't store it; then it wasn't sent either.
 */
export async function sendMessage(
  rid: string,
  msg: string,
  username: string,
  userId = '1',
  tmid?: string,
): Promise<boolean> {
  const draft = { _id: randomMessageId(17), rid, msg, tmid };
  try {
    await place(draft, { _id: userId, username });
  } catch (error) {
    console.warn('A message could not be stored', error);
    return false;
  }
  await deliver(draft).catch(error => console.warn('What became of a message could not be stored', error));
  return true;
}

/** The phone couldn't store a message, so it wasn't sent. */
export class NotStored extends Error {
  override name = 'NotStored';
}

export const orNotStored = (storing: Promise<unknown>) =>
  storing.catch(cause => {
    throw new NotStored('The phone may be full', { cause });
  });

/**
 * Sends a card, such as a shared post, under an id that its caller keeps until it has arrived. If it hasn't arrived,
 * the call fails, and the card waits in its room to be sent again, unless the server refused it.
 */
export async function sendCard(draft: Draft, u: Author): Promise<void> {
  const known = await AppDatabase.active.get('messages', draft._id);
  if (known?.status === MessageStatus.SENT) return;
  await orNotStored(place(draft, u));
  const failure = await deliver(draft);
  if (isNo(failure)) await AppDatabase.active.action(write => write.remove('messages', { id: draft._id }));
  if (failure) throw failure;
}

type Failed = Pick<MessageRecord, 'id' | 'rid'> & Partial<Pick<MessageRecord, 'msg' | 'tmid' | 'attachments'>>;

/**
 * Sends a failed message again, under the same id. It fails only if the phone can't store that; then nothing is sent.
 */
export async function resendMessage({ id, rid, msg, tmid, attachments }: Failed): Promise<void> {
  const draft = { _id: id, rid, msg: msg ?? '', tmid: tmid ?? undefined, attachments: attachments ?? undefined };
  const again = { status: MessageStatus.TEMP, _updatedAt: new Date() };
  await orNotStored(
    AppDatabase.active.action(write => write.update('messages', { id, status: MessageStatus.ERROR }, again)),
  );
  await deliver(draft).catch(error => console.warn('What became of a message could not be stored', error));
}

/** Removes a failed message from this phone. */
export const dropFailed = (id: string) =>
  AppDatabase.active.action(write => write.remove('messages', { id, status: MessageStatus.ERROR }));
