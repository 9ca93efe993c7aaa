import type { FileAddress } from '@/platform/address';
import { OUTBOX } from '@/platform/device/outboxAddress';
import { privateDisk } from '@/platform/device/privateDisk';

/** Files that wait to be sent. */
export const outbox = {
  /** Takes over a file that the app was given, under a name of its own; hands back its size in bytes. */
  async take(uri: FileAddress, name: string): Promise<number> {
    const content = await (await fetch(uri)).blob();
    await privateDisk.set(name, content);
    URL.revokeObjectURL(uri);
    return content.size;
  },

  /** Where a form finds it. */
  address: (name: string): FileAddress => `${OUTBOX}${name}`,

  /** Where a page finds it, to show it. */
  async show(name: string): Promise<string> {
    const file = await privateDisk.get(name);
    return file ? URL.createObjectURL(file) : '';
  },

  names: () => privateDisk.keys(),
  drop: (name: string): Promise<void> => privateDisk.remove(name),
};
