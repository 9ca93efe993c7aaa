import type { FileAddress, Path } from '@/platform/address';
import { disk } from '@/platform/device/disk';
import { fetchFile } from '@/platform/device/fetchFile';
import { OUTBOX } from '@/platform/device/outboxAddress';
import { privateDisk } from '@/platform/device/privateDisk';
import { isIOS } from '@/platform/os';
import { type Download, type FormFile, safeName, sentName, typeOf } from './file';

export { type Download, type FormFile, freePlace, mimeOf, safeName, sentName, typeOf } from './file';

/** Where people look for what they have saved; on an iPhone, among the app's documents. */
export const downloadFolder: Path = isIOS ? '/Documents' : '/storage/emulated/0/Download';

export const editionFolder = (edition: string): Path => `${downloadFolder}/${safeName(edition)}`;

export const exists = async (path: Path): Promise<boolean> => (await disk.get(path)) !== undefined;

/** The simulated phone keeps no file from the app. */
export const canRead = exists;

export const remove = (path: Path): Promise<void> => disk.remove(path);

/** Fails when the service refuses or falls silent; an older file then stays as it was. */
export async function download(asked: Download): Promise<void> {
  const file = await fetchFile(asked);
  if (!asked.signal?.aborted) await disk.set(asked.to, file);
}

/** A page that is closed leaves nothing half done. */
export const sweepDownloads = async (): Promise<void> => {};

/** A page of its own would run as the app, whose address it gets. In such a frame it reaches nothing of the app's. */
async function showPage(page: Blob) {
  const viewer = window.open('', '_blank');
  if (!viewer) return;
  // Without it, phones draw the page as small as on a desk.
  viewer.document.head.innerHTML = '<meta name="viewport" content="width=device-width">';
  const frame = viewer.document.createElement('iframe');
  frame.setAttribute('sandbox', 'allow-scripts allow-forms');
  frame.style.cssText = 'position: fixed; inset: 0; width: 100%; height: 100%; border: 0';
  frame.srcdoc = await page.text();
  viewer.document.body.append(frame);
}

/** Shows a file beside the app. */
export async function openFile(path: Path): Promise<void> {
  const file = await disk.get(path);
  if (!file) throw new Error('There is no such file');
  if (file.type === 'text/html') return showPage(file);
  const address = URL.createObjectURL(file);
  window.open(address, '_blank');
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}

async function contentOf(uri: FileAddress): Promise<Blob> {
  if (!uri.startsWith(OUTBOX)) return (await fetch(uri)).blob();
  const file = await privateDisk.get(uri.slice(OUTBOX.length));
  if (!file) throw new Error('There is no such file');
  return file;
}

/** Puts a file of this phone into a form. */
export async function appendFile(form: FormData, field: string, file: FormFile): Promise<void> {
  const content = await contentOf(file.uri);
  form.append(field, new Blob([content], { type: typeOf(file.name, file.type) }), sentName(file.name));
}
