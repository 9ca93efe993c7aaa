import type { FileAddress } from '@/platform/address';
import { OUTBOX } from '@/platform/device/outboxAddress';
import { privateDisk } from '@/platform/device/privateDisk';

/** Files that wait to be sent. */
export const outbox = {
  /** Moves a file into the outbox, under the given name; returns its size in bytes. */
  async take(uri: FileAddress, name: string): Promise<number> {
    const content = await (await fetch(uri)).blob();
    await privateDisk.set(name, content);
    URL.revokeObjectURL(uri);
    return content.size;
  },

  /** The file's address for a form. */
  address: (name: string): FileAddress => `${OUTBOX}${name}`,

  /** The file's address for showing it on a page. */
  async show(name: string): Promise<string> {
    const file = await privateDisk.get(name);
    return file ? URL.createObjectURL(file) : '';
  },

  names: () => privateDisk.keys(),
  drop: (name: string): Promise<void> => privateDisk.remove(name),
};
