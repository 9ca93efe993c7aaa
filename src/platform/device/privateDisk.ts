import { type BrowserStore, browserStore } from '@/platform/storage/browserDatabase';

const directory = async () => (await navigator.storage.getDirectory()).getDirectoryHandle('outbox', { create: true });

/** What the browser's database is told to forget lies about for a while; a file of the page's own is gone at once. */
const ownFiles: BrowserStore<Blob> = {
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
  async remove(name) {
    await (await directory()).removeEntry(name).catch(() => undefined);
  },
  async clear() {
    for (const name of await ownFiles.keys()) await ownFiles.remove(name);
  },
  async keys() {
    const names: string[] = [];
    for await (const name of (await directory()).keys()) names.push(name);
    return names;
  },
};

/** Files of the simulated phone that only the app sees, by their names. */
export const privateDisk: BrowserStore<Blob> =
  globalThis.navigator?.storage?.getDirectory === undefined ? browserStore('files') : ownFiles;
