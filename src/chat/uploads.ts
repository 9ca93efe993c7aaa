import { request } from '@/api/request';
import { hosts } from '@/config/hosts';
import { AppDatabase } from '@/database/AppDatabase';
import type { Fields } from '@/database/rows';
import { appendFile } from '@/platform/files';
import type { ChatUser } from '@/store/user';
import { asUser } from './asUser';
import { parseReply, Refused } from './ChatClient';

/** A file to send: picked just now, or the stored row of an upload that failed. */
export type FileToSend = {
  path: string | null;
  name?: string | null;
  description?: string | null;
  size?: number;
  type?: string | null;
  store?: string | null;
};

/** The uploads under way, by the file's path. */
const running = new Map<string, AbortController>();

export const isUploadActive = (path: string): boolean => running.has(path);

const note = (path: string, fields: Fields<'uploads'>) =>
  AppDatabase.active.action(write => write.update('uploads', { id: path }, fields)).catch(() => {});

const forget = (path: string) =>
  AppDatabase.active.action(write => write.remove('uploads', { id: path })).catch(() => {});

async function formOf({ path, name, type, description }: FileToSend): Promise<FormData> {
  const form = new FormData();
  await appendFile(form, 'file', {
    uri: path ?? '',
    type: type || 'application/octet-stream',
    name: name || 'fileMessage',
  });
  if (description) form.append('description', description);
  return form;
}

/**
 * Sends a file into a room; its row shows how far that is. Resolves with the server's reply, or with nothing when it
 * was cancelled. After a failure the row stays, so that the user can try again.
 */
export async function sendFileMessage(rid: string, file: FileToSend, user: ChatUser): Promise<unknown> {
  const { path } = file;
  if (!path) throw new Error('The file has no path');
  const { name, description, size, type, store } = file;
  const cancel = new AbortController();
  running.set(path, cancel);
  /** The same file may be sent again meanwhile: then the row tells of that upload. */
  const hasRow = () => running.get(path) === cancel;
  let shown = 0;
  try {
    const row = { id: path, path, rid, name, description, size, type, store, progress: 0, error: false };
    await AppDatabase.active.action(write => write.put('uploads', [row])).catch(() => {});
    const form = await formOf(file);
    const send = (headers: Record<string, string>) =>
      request({
        url: `${hosts.chatProduction}/api/v1/rooms.upload/${encodeURIComponent(rid)}`,
        method: 'POST',
        headers,
        body: form,
        signal: cancel.signal,
        onProgress(part) {
          const percent = Math.floor(part * 100);
          if (percent === shown || !hasRow()) return;
          shown = percent;
          note(path, { progress: percent });
        },
      });
    const { status, body } = await asUser(send, user);
    const reply = parseReply(body);
    if (status < 200 || status > 399) throw new Refused(status, reply);
    if (hasRow()) await forget(path);
    return reply;
  } catch (error) {
    if (cancel.signal.aborted) return undefined;
    if (hasRow()) await note(path, { error: true });
    throw error;
  } finally {
    if (hasRow()) running.delete(path);
  }
}

/** Stops an upload that is under way and forgets it. */
export async function cancelUpload({ path }: { path: string | null }): Promise<void> {
  const upload = path && running.get(path);
  if (!path || !upload) return;
  running.delete(path);
  upload.abort();
  await forget(path);
}
