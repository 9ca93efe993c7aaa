import { unlessLeft } from '@/api/asker';
import { formOf } from '@/api/formOf';
import { attempts, wasSentAgain } from '@/api/once/attempts';
import { once } from '@/api/once/once';
import { isTyped } from '@/api/once/same';
import type { Outcome } from '@/api/outcome';
import { at, text } from '@/api/read';
import { NoAnswer, request, type Watch } from '@/api/request';
import { tellUntilRead } from '@/api/unread';
import { hosts } from '@/config/hosts';
import { AppDatabase } from '@/database/AppDatabase';
import { randomMessageId } from '@/database/randomMessageId';
import type { Fields } from '@/database/rows';
import type { MessageRecord, UploadRecord } from '@/database/tables';
import type { FileAddress } from '@/platform/address';
import { freePlace, sentName } from '@/platform/files';
import { outbox } from '@/platform/outbox';
import { isDraftFile } from '@/platform/outbox/draft';
import { queues } from '@/platform/queue';
import { inSentence } from '@/translations/inSentence';
import { type Words, wordOf } from '@/translations/words';
import { asUser } from './asUser';
import { hasStayed, isNo, parseReply, Refused } from './ChatClient';
import { loadMissedMessages } from './history';
import { storeRoomMessages } from './messages';
import { clientCalls } from './operations';
import { handleRoomsRequest } from './rooms';
import { isOwnFile, ownFilesCame } from './sentFiles';

const words = {
  lost: { en: 'Your file “{{name}}” didn’t arrive.', id: 'Berkas Anda “{{name}}” tidak sampai.' },
} satisfies Words;

/** A file that the user wants to send. The app moves it away from `path`. */
type FileToSend = { path: FileAddress; name: string; description?: string; type?: string };

/** Uploads that are running or waiting for their turn, by the name of their file in the outbox. */
const running = new Set<string>();

/** Files that were moved to the outbox since the app started, and may not have their row yet. */
const taken = new Set<string>();

export const isUploadActive = (path: string): boolean => running.has(path);

const note = (path: string, fields: Fields<'uploads'>) =>
  AppDatabase.active.action(write => write.update('uploads', { id: path }, fields));

/** Forgets an upload; one that is under way ends without its row. */
async function forgetUpload({ id }: Pick<UploadRecord, 'id'>): Promise<void> {
  await AppDatabase.active.action(write => write.remove('uploads', { id }));
  await outbox.drop(id);
}

/** A file that is being sent. Its message is looked for only among those after `since`. */
type Sent = Pick<UploadRecord, 'id' | 'rid' | 'name' | 'type' | 'description'> & { since: Date | string };

const sentAs = ({ id, rid, name, type, description }: UploadRecord, since: Date): Sent => ({
  id,
  rid,
  name,
  type,
  description,
  since,
});

async function post({ id, rid, name, type, description }: Sent, watch: Watch): Promise<unknown> {
  const form = await formOf([
    ['file', { uri: outbox.address(id), type: type ?? '', name: name ?? '' }],
    ...(description ? [['description', description] as const] : []),
  ]);
  const { status, body } = await asUser(headers =>
    request({
      url: `${hosts.chatProduction}/api/v1/rooms.upload/${encodeURIComponent(rid)}`,
      method: 'POST',
      headers,
      body: form,
      ...watch,
    }),
  );
  const reply = parseReply(body);
  if (status < 200 || status > 399) throw new Refused(status, reply);
  // Somebody else has answered in the server's place, such as a guest network.
  if (!reply) throw new NoAnswer('network');
  return reply;
}

/** Brings a room up to date, also a new one that isn't in the room list yet. */
async function catchUp(rid: string): Promise<void> {
  if (!(await AppDatabase.active.get('subscriptions', rid)) && !(await handleRoomsRequest()))
    throw new Error('Nobody knows what the room has');
  await loadMissedMessages(rid);
}

type Message = { id: string; rid: string; size: unknown; ts: number };

async function takeBack({ id, rid }: Message): Promise<Outcome> {
  try {
    return { is: 'done', reply: await clientCalls.deleteMessage({ _id: id, rid }) };
  } catch (error) {
    unlessLeft(error);
    return isNo(error) ? { is: 'refused', text: '', reply: error.data } : { is: 'unclear' };
  }
}

/** The size of a picture, film or sound; each kind has a field of its own for it. */
const sizeIn = (attachment: object) => Object.entries(attachment).find(([name]) => name.endsWith('_size'))?.[1];

/** The messages with this file that the phone knows: the first, and copies that the line has made. */
async function copiesOf({ rid, name, description, since }: Sent): Promise<readonly Message[]> {
  const messages = await AppDatabase.active.fetch('messages', {
    where: { rid, ts: { after: new Date(since) } },
    newest: 'ts',
  });
  return messages.reverse().flatMap(message => {
    const [attachment] = message.attachments ?? [];
    const isIt = isOwnFile(message) && attachment?.title === name && isTyped(attachment?.description, description);
    return isIt ? { id: message.id, rid, size: sizeIn(attachment ?? {}), ts: Number(message.ts) } : [];
  });
}

/** A file that comes long after its user has given it up is from their other phone, and stays. */
async function look(file: Sent, { mark }: { mark: string }): Promise<readonly Message[]> {
  await catchUp(file.rid);
  const attempt = (await attempts.all()).find(other => other.mark === mark);
  const isOver = attempt?.is === 'unwanted' && Date.now() - attempt.sentAt > AT_ONCE;
  return isOver ? [] : copiesOf(file);
}

/** In milliseconds: the copies that a line makes by itself come within this time. */
const AT_ONCE = 15_000;

/** A queue for each file: two searches at once would both delete the same copy. */
const copiesInTurn = queues();

/**
 * Deletes copies that the line has made of a file, and none that the user's other phone has sent. Documents have no size in
 * their messages, so theirs stay: they could be another file of the same name.
 */
const dropCopies = (file: Sent) =>
  copiesInTurn(file.id)(async () => {
    const [first, ...others] = await copiesOf(file);
    const sent = (await attempts.all()).find(({ row, subject }) => row === 'file' && subject === file.id);
    // Of a file that was sent again, the first copy can come at any time.
    const isSentAgain = sent !== undefined && wasSentAgain(sent);
    for (const other of others) {
      const isCopy = other.size !== undefined && other.size === first?.size;
      if (first && isCopy && (isSentAgain || other.ts - first.ts < AT_ONCE)) await takeBack(other);
    }
  });

const sendFile = once<Sent, Message>({
  name: 'file',
  subject: ({ id }) => id,
  // The name identifies the file: no two files on their way into a room have the same.
  repeat: 'marked',
  async send(file, _mark, watch) {
    try {
      const reply = await post(file, watch);
      const message = at(reply, 'message');
      if (text(at(message, '_id'))) await storeRoomMessages({ rid: file.rid, update: [message] });
      return { is: 'done', reply };
    } catch (error) {
      console.warn('A file could not be sent', error);
      if (hasStayed(error)) return { is: 'refused', text: '', reply: undefined, hasStayed: true };
      const isRefused = error instanceof Refused && error.status < 500;
      return isRefused ? { is: 'refused', text: '', reply: undefined } : { is: 'unclear' };
    }
  },
  look,
  takeBack,
  async arrived(file) {
    await forgetUpload(file);
    await catchUp(file.rid)
      .then(() => dropCopies(file))
      .catch(unlessLeft);
  },
  async lost({ id, rid, name }) {
    if (await AppDatabase.active.get('uploads', id)) return note(id, { sentAfter: null });
    if (!(await AppDatabase.active.get('subscriptions', rid))) return;
    // The file's row was removed at a sign-out, so nothing else tells the user.
    await tellUntilRead({ id, text: wordOf(words, 'lost', { name: inSentence(name ?? '') }), isQuiet: true });
  },
});

ownFilesCame.listen(async () => {
  for (const file of await sendFile.onTheWay().catch(() => [])) await dropCopies(file).catch(() => undefined);
});

/** Sends a file once. */
async function deliver(id: string, rid: string, signal: AbortSignal): Promise<void> {
  await catchUp(rid);
  const upload = await AppDatabase.active.get('uploads', id);
  if (!upload || signal.aborted) return;
  const since = upload.sentAfter ?? (await AppDatabase.active.get('subscriptions', rid))?.caughtUpTo;
  // Without this moment, any older file of the same name would be taken for this one.
  if (!since) throw new Error('Nobody knows what the room has');
  await note(id, { sentAfter: since });
  let shown = 0;
  const onProgress = (part: number) => {
    const progress = Math.floor(part * 100);
    if (progress === shown || signal.aborted) return;
    shown = progress;
    note(id, { progress }).catch(() => {});
  };
  const { is } = await sendFile(sentAs(upload, since), { before: [], signal, onProgress });
  // Even if the server refuses this copy, an earlier one may still arrive.
  const isOver = is === 'refused' && !upload.sentAfter;
  if (is !== 'done') await note(id, { error: true, ...(isOver && { sentAfter: null }) });
}

/** A queue for each room: files arrive in the order in which they were chosen. */
const turnIn = queues();

/** Sends a file that has a row. The row says how it ended; it is removed once the file has arrived. */
async function start({ id, rid }: { id: string; rid: string }): Promise<void> {
  const ending = new AbortController();
  const { signal } = ending;
  running.add(id);
  const unwatch = AppDatabase.active.observe('uploads', { where: { id }, columns: [] }, ([row]) => {
    if (!row) ending.abort();
  });
  await turnIn(rid)(() => deliver(id, rid, signal))
    .catch(async error => {
      if (signal.aborted) return;
      console.warn('A file could not be sent', error);
      await note(id, { error: true }).catch(() => {});
    })
    .finally(() => {
      unwatch();
      running.delete(id);
    });
}

/**
 * Sends a file into a room. Ends once the phone has stored the file; from then on its row shows the progress. Fails
 * when it can't be stored, and then nothing is sent.
 */
export async function sendFileMessage(rid: string, file: FileToSend): Promise<void> {
  const { path: uri, description, type } = file;
  const id = randomMessageId(17);
  taken.add(id);
  try {
    const size = await outbox.take(uri, id);
    const sent = await sendFile.onTheWay();
    await AppDatabase.active.action(async write => {
      const others = [...sent, ...(await AppDatabase.active.fetch('uploads', { where: { rid } }))];
      // The server tells files apart only by their names: a second one of the same name gets a number.
      const isTaken = async (place: string) => others.some(other => other.rid === rid && place === `/${other.name}`);
      const name = (await freePlace(`/${sentName(file.name) || 'fileMessage'}`, isTaken)).slice(1);
      const row = { id, path: id, rid, name, description, size, type, store: 'Uploads', progress: 0, error: false };
      await write.put('uploads', [row]);
    });
  } catch (error) {
    await outbox.drop(id);
    throw error;
  }
  void start({ id, rid });
}

/** Sends a file again, unless it has arrived after all. If the first copy arrives later, it is deleted. */
export async function resendFile({ id, rid }: UploadRecord): Promise<void> {
  if (running.has(id)) return;
  void start({ id, rid });
  await note(id, { error: false, progress: 0 }).catch(() => {});
}

/** Cancels an upload. If the file has arrived, or still does, it is deleted there. */
export async function cancelUpload(upload: UploadRecord): Promise<void> {
  const { sentAfter } = (await AppDatabase.active.get('uploads', upload.id)) ?? upload;
  if (sentAfter) await sendFile.unsend(({ id }) => id === upload.id).catch(unlessLeft);
  await forgetUpload(upload);
}

/** The user deletes a message: copies of its file that arrive later are deleted too. */
export async function unsendFile(message: MessageRecord): Promise<void> {
  const [file] = message.attachments ?? [];
  if (!isOwnFile(message)) return;
  await sendFile.unsend(
    ({ rid, name, description }) =>
      rid === message.rid && name === file?.title && isTyped(file?.description, description),
  );
}

/** Removes files without a row, which remain if the app ends while a file is being stored or removed. */
export async function tidyOutbox(): Promise<void> {
  const names = (await outbox.names()).filter(name => !isDraftFile(name));
  const rows = await AppDatabase.active.fetch('uploads', { where: { id: { in: names } } });
  const known = new Set([...taken, ...rows.map(({ id }) => id)]);
  for (const name of names) if (!known.has(name)) await outbox.drop(name);
}

/** Removes all files, for the sign-out. */
export async function emptyOutbox(): Promise<void> {
  for (const name of await outbox.names()) await outbox.drop(name);
}
