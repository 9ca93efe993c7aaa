import { browserStore } from '@/platform/storage/browserDatabase';

/** The simulated phone's files, by their path. */
export const disk = browserStore<Blob>('files');

/** An address under which the page can show or play a file, found by its path or name; undefined when there is none. */
export async function findDownload(name: string): Promise<string | undefined> {
  const path = (await disk.keys()).find(key => key === name || key.endsWith(`/${name}`));
  const file = path && (await disk.get(path));
  return file ? URL.createObjectURL(file) : undefined;
}
