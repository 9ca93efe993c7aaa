import { browserStore } from '@/platform/storage/browserDatabase';

const files = browserStore<Uint8Array>('databases');
const NAME = 'nextDatabase';

/** A database file that was put on the simulated phone; the next start finds it in place of its own. */
export const nextDatabase = {
  put: (file: Uint8Array) => files.set(NAME, file),
  async take(): Promise<Uint8Array | undefined> {
    const file = await files.get(NAME);
    if (file) await files.remove(NAME);
    return file;
  },
};
