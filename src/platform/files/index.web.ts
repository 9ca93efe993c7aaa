import { disk } from '@/platform/device/disk';
import { privateDisk } from '@/platform/device/privateDisk';
import { isIOS } from '@/platform/os';
import { patience } from '@/platform/patience';
import { type Download, type FormFile, mimeOf, STALLED, safeName } from './file';

export { type Download, type FormFile, freePlace, mimeOf, safeName } from './file';

/** The edition's folder in the phone's Download folder; on an iPhone, among the app's documents. */
export const editionFolder = (edition: string): string =>
  `${isIOS ? '/Documents' : '/storage/emulated/0/Download'}/${safeName(edition)}`;

export const exists = async (path: string): Promise<boolean> => (await disk.get(path)) !== undefined;

export const remove = (path: string): Promise<void> => disk.remove(path);

/** Fails when the service refuses or falls silent; an older file then stays as it was. */
export async function download({ url, method = 'GET', headers, to, onProgress }: Download): Promise<void> {
  const ending = new AbortController();
  const silence = patience(STALLED, () => ending.abort());
  try {
    const reply = await fetch(url, { method, headers, signal: ending.signal });
    if (!reply.ok) throw new Error(`The file was refused: ${reply.status}`);
    const total = Number(reply.headers.get('content-length'));
    const parts: Uint8Array<ArrayBuffer>[] = [];
    let received = 0;
    const reader = reply.body?.getReader();
    for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
      silence.hear();
      parts.push(piece.value);
      received += piece.value.length;
      if (total > 0) onProgress?.(received / total);
    }
    await disk.set(to, new Blob(parts, { type: mimeOf(to) }));
  } finally {
    silence.end();
  }
}

/** Shows a file beside the app. */
export async function open(path: string): Promise<void> {
  const file = await disk.get(path);
  if (!file) throw new Error('There is no such file');
  const address = URL.createObjectURL(file);
  window.open(address, '_blank');
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}

async function contentOf(uri: string): Promise<Blob> {
  const [scheme, name] = uri.split(':', 2);
  if (scheme !== 'outbox') return (await fetch(uri)).blob();
  const file = await privateDisk.get(name ?? '');
  if (!file) throw new Error('There is no such file');
  return file;
}

/** Puts a file of this phone into a form. */
export async function appendFile(form: FormData, field: string, { uri, type, name }: FormFile): Promise<void> {
  const content = await contentOf(uri);
  form.append(field, new Blob([content], { type }), name);
}
