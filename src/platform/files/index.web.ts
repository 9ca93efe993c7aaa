import type { FileAddress, Path } from '@/platform/address';
import { disk } from '@/platform/device/disk';
import { fetchFile } from '@/platform/device/fetchFile';
import { OUTBOX } from '@/platform/device/outboxAddress';
import { privateDisk } from '@/platform/device/privateDisk';
import { isIOS } from '@/platform/os';
import { type Download, type FormFile, safeName, sentName, typeOf } from './file';

export { type Download, type FormFile, freePlace, mimeOf, safeName, sentName, typeOf } from './file';

/** The folder where people look for saved files; on an iPhone, among the app's documents. */
export const downloadFolder: Path = isIOS ? '/Documents' : '/storage/emulated/0/Download';

export const editionFolder = (edition: string): Path => `${downloadFolder}/${safeName(edition)}`;

export const exists = async (path: Path): Promise<boolean> => (await disk.get(path)) !== undefined;

/** The simulated phone lets the app read every file. */
export const canRead = exists;

export const remove = (path: Path): Promise<void> => disk.remove(path);

/** Downloads a file. Fails when the service refuses or falls silent; an older file then stays as it was. */
export async function download(asked: Download): Promise<void> {
  const file = await fetchFile(asked);
  if (!asked.signal?.aborted) await disk.set(asked.to, file);
}

/** Does nothing here: closing a browser's page leaves no unfinished files. */
export const sweepDownloads = async (): Promise<void> => {};

/**
 * Shows a downloaded web page in a closed frame. In a tab of its own it would run as part of the app, at the app's
 * address.
 */
async function showPage(page: Blob) {
  const viewer = window.open('', '_blank');
  if (!viewer) return;
  // Without this, phones draw the page as small as on a desk.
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
