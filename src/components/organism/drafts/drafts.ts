import { isRecord } from '@/api/read';
import { entries } from '@/store/storage';
import { dropFilesOf } from './files';

const entryOf = (name: string) => `draft.${name}`;

/** What somebody had typed into a form when they left it or the phone ended the app; it goes with the sign-out. */
export const drafts = {
  /** Whoever reads it looks at each field: an older version may have written it. */
  async read(name: string): Promise<Record<string, unknown> | undefined> {
    try {
      const kept: unknown = JSON.parse((await entries.get(entryOf(name))) ?? 'null');
      return isRecord(kept) ? kept : undefined;
    } catch {
      return undefined;
    }
  },

  write: (name: string, values: Record<string, unknown>) => entries.set(entryOf(name), JSON.stringify(values)),

  /** Forgets it, files included. */
  async end(name: string) {
    await entries.remove(entryOf(name));
    await dropFilesOf(name);
  },
};
