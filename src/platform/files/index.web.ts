import { disk } from '@/platform/device/disk';
import { fetchFile } from '@/platform/device/fetchFile';
import { privateDisk } from '@/platform/device/privateDisk';
import { isIOS } from '@/platform/os';
import { type Download, type FormFile, mimeOf, safeName } from './file';

export { type Download, type FormFile, freePlace, mimeOf, safeName } from './file';

/** The edition's folder in the phone's Download folder; on an iPhone, among the app's documents. */
export const editionFolder = (edition: string): string =>
  `${isIOS ? '/Documents' : '/storage/emulated/0/Download'}/${safeName(edition)}`;

export const exists = async (path: string): Promise<boolean> => (await disk.get(path)) !== undefined;

export const remove = (path: string): Promise<void> => disk.remove(path);

/** Fails when the service refuses or falls silent; an older file then stays as it was. */
export async function download({ to, ...asked }: Download): Promise<void> {
  await disk.set(to, new Blob([await fetchFile(asked)], { type: mimeOf(to) }));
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
