import { at, text } from '@/api/read';
import { request } from '@/api/request';
import { hosts } from '@/config/hosts';
import { AppDatabase } from '@/database/AppDatabase';
import { randomMessageId } from '@/database/randomMessageId';
import type { Fields } from '@/database/rows';
import type { UploadRecord } from '@/database/tables';
import type { FileAddress } from '@/platform/address';
import { appendFile } from '@/platform/files';
import { outbox } from '@/platform/outbox';
import { isDraftFile } from '@/platform/outbox/draft';
import { asUser } from './asUser';
import { parseReply, Refused } from './ChatClient';
import { loadMissedMessages } from './history';
import { storeRoomMessages } from './messages';
import { handleRoomsRequest } from './rooms';

/** A file that the user wants to send. It is taken over: what lies at `path` afterwards is nobody's business. */
export type FileToSend = { path: FileAddress; name: string; description?: string; type?: string };

/** The uploads of this run of the app, under way or waiting for their turn, by the name that their file has here. */
const running = new Set<string>();

/** Files that this run has taken over, and that may not have their row yet. */
const taken = new Set<string>();

export const isUploadActive = (path: string): boolean => running.has(path);

const note = (path: string, fields: Fields<'uploads'>) =>
  AppDatabase.active.action(write => write.update('uploads', { id: path }, fields));

/** Forgets an upload, also one that is under way: without its row it ends. */
export async function cancelUpload({ id }: Pick<UploadRecord, 'id'>): Promise<void> {
  await AppDatabase.active.action(write => write.remove('uploads', { id }));
  await outbox.drop(id);
}

async function post({ path, rid, name, type, description }: UploadRecord, signal: AbortSignal): Promise<unknown> {
  const form = new FormData();
  const file = { uri: outbox.address(path ?? ''), type: type || 'application/octet-stream', name: name ?? '' };
  await appendFile(form, 'file', file);
  if (description) form.append('description', description);
  let shown = 0;
  const { status, body } = await asUser(headers =>
    request({
      url: `${hosts.chatProduction}/api/v1/rooms.upload/${encodeURIComponent(rid)}`,
      method: 'POST',
      headers,
      body: form,
      signal,
      onProgress(part) {
        const progress = Math.floor(part * 100);
        if (progress === shown || signal.aborted) return;
        shown = progress;
        note(path ?? '', { progress }).catch(() => {});
      },
    }),
  );
  const reply = parseReply(body);
  if (status < 200 || status > 399) throw new Refused(status, reply);
  return reply;
}

/** Brings a room up to date, also one that was opened just now and doesn't stand in the list yet. */
async function catchUp(rid: string): Promise<void> {
  if (!(await AppDatabase.active.get('subscriptions', rid)) && !(await handleRoomsRequest()))
    throw new Error('Nobody knows what the room has');
  await loadMissedMessages(rid);
}

/**
 * Sends a file once. Its message has no id of ours, so the room is brought up to date first: a message with this file
 * that comes later is this one's, and takes the row away, by whatever way it comes.
 */
async function deliver(id: string, rid: string, signal: AbortSignal): Promise<void> {
  await catchUp(rid);
  const upload = await AppDatabase.active.get('uploads', id);
  if (!upload || signal.aborted) return;
  await AppDatabase.active.action(async write => {
    const room = await AppDatabase.active.get('subscriptions', rid);
    // What the others had sent would be here by now.
    await write.update('uploads', { rid }, { sentAfter: null });
    await write.update('uploads', { id }, { sentAfter: room?.caughtUpTo ?? null });
  });
  const message = at(await post(upload, signal), 'message');
  if (text(at(message, '_id'))) await storeRoomMessages({ rid, update: [message] });
  else await loadMissedMessages(rid).catch(() => {});
  await cancelUpload({ id });
}

/** For each room the end of its last upload: files stand in the order in which they were chosen. */
const lasts = new Map<string, Promise<void>>();

/** Sends a file that has its row. What became of it stands there; once it has arrived there is none. */
async function start({ id, rid }: { id: string; rid: string }): Promise<void> {
  const ending = new AbortController();
  const { signal } = ending;
  running.add(id);
  const unwatch = AppDatabase.active.observe('uploads', { where: { id }, columns: [] }, ([row]) => {
    if (!row) ending.abort();
  });
  const sending = (lasts.get(rid) ?? Promise.resolve())
    .then(() => deliver(id, rid, signal))
    .catch(async error => {
      if (signal.aborted) return;
      // The server may have the file all the same.
      await loadMissedMessages(rid).catch(() => {});
      console.warn('A file could not be sent', error);
      await note(id, { error: true }).catch(() => {});
    })
    .finally(() => {
      unwatch();
      running.delete(id);
    });
  lasts.set(rid, sending);
  await sending;
}

/**
 * Sends a file into a room. Done when the phone has kept the file, from when on its row tells how far it is; fails when
 * it can't, and nothing is sent then either.
 */
export async function sendFileMessage(rid: string, file: FileToSend): Promise<void> {
  const { path: uri, name, description, type } = file;
  const id = randomMessageId(17);
  taken.add(id);
  try {
    const size = await outbox.take(uri, id);
    const row = {
      id,
      path: id,
      rid,
      name: name || 'fileMessage',
      description,
      size,
      type,
      store: 'Uploads',
      progress: 0,
      error: false,
    };
    await AppDatabase.active.action(write => write.put('uploads', [row]));
  } catch (error) {
    await outbox.drop(id);
    throw error;
  }
  void start({ id, rid });
}

/** Sends a failed file again, unless it has arrived after all. */
export async function resendFile({ id, rid }: UploadRecord): Promise<void> {
  if (running.has(id)) return;
  await note(id, { error: false, progress: 0 });
  void start({ id, rid });
}

/** Drops the files that nothing tells of: the app ended while they were being taken over, or let go. */
export async function tidyOutbox(): Promise<void> {
  const names = (await outbox.names()).filter(name => !isDraftFile(name));
  const rows = await AppDatabase.active.fetch('uploads', { where: { id: { in: names } } });
  const known = new Set([...taken, ...rows.map(({ id }) => id)]);
  for (const name of names) if (!known.has(name)) await outbox.drop(name);
}

/** Drops all files, for the sign-out. */
export async function emptyOutbox(): Promise<void> {
  for (const name of await outbox.names()) await outbox.drop(name);
}
