import { type BrowserStore, browserStore } from '@/platform/storage/browserDatabase';

const directory = async () => (await navigator.storage.getDirectory()).getDirectoryHandle('outbox', { create: true });

type Disk = Omit<BrowserStore<Blob>, 'getAll' | 'setAll'>;

/**
 * Files of the page's own, which are gone as soon as they are deleted. The browser's database keeps deleted ones for a
 * while.
 */
const ownFiles: Disk = {
  async get(name) {
    const file = await (await directory()).getFileHandle(name).catch(() => undefined);
    return file?.getFile();
  },
  async set(name, content) {
    const file = await (await directory()).getFileHandle(name, { create: true });
    const writing = await file.createWritable();
    await writing.write(content);
    await writing.close();
  },
  async remove(...names) {
    const folder = await directory();
    for (const name of names) await folder.removeEntry(name).catch(() => undefined);
  },
  clear: async () => ownFiles.remove(...(await ownFiles.keys())),
  async keys() {
    const names: string[] = [];
    for await (const name of (await directory()).keys()) names.push(name);
    return names;
  },
};

/** Files of the simulated phone that only the app sees, by their names. */
export const privateDisk: Disk =
  globalThis.navigator?.storage?.getDirectory === undefined ? browserStore('files') : ownFiles;
