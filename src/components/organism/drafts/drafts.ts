import { isRecord } from '@/api/read';
import { entries } from '@/store/storage';
import { dropFilesOf } from './files';

const entryOf = (name: string) => `draft.${name}`;

/** The entries of a form that its user has left, or that the phone has closed. Signing out deletes them. */
export const drafts = {
  /** Callers must check each field: an older version of the app may have written the draft. */
  async read(name: string): Promise<Record<string, unknown> | undefined> {
    try {
      const kept: unknown = JSON.parse((await entries.get(entryOf(name))) ?? 'null');
      return isRecord(kept) ? kept : undefined;
    } catch {
      return undefined;
    }
  },

  write: (name: string, values: Record<string, unknown>) => entries.set(entryOf(name), JSON.stringify(values)),

  /** Deletes the draft and its files. */
  async end(name: string) {
    await entries.remove(entryOf(name));
    await dropFilesOf(name);
  },
};
