import { disk } from '@/platform/device/disk';

const folder = '/outbox/';

/** Files that wait to be sent. */
export const outbox = {
  /** Takes over a file that the app was given, under a name of its own; hands back its size in bytes. */
  async take(uri: string, name: string): Promise<number> {
    const content = await (await fetch(uri)).blob();
    await disk.set(folder + name, content);
    URL.revokeObjectURL(uri);
    return content.size;
  },

  /** Where a form finds it. */
  address: (name: string): string => `disk:${folder}${name}`,

  names: async (): Promise<string[]> =>
    (await disk.keys()).filter(path => path.startsWith(folder)).map(path => path.slice(folder.length)),

  drop: (name: string): Promise<void> => disk.remove(folder + name),
};
