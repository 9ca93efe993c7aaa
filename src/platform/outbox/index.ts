import { type FileAddress, fileAddressOf, type Path, pathOf } from '@/platform/address';
import { folder, fs } from '@/platform/files/onDisk';
import { isIOS } from '@/platform/os';

/** The app's own folder moves with its updates, so files are known by their names alone. */
const own = (): Path => `${folder(isIOS ? 'LibraryDir' : 'DocumentDir')}/outbox`;
const pathTo = (name: string): Path => `${own()}/${name}`;

/** Files that wait to be sent. Unlike those in the cache, the system leaves them alone. */
export const outbox = {
  /** Takes over a file that the app was given, under a name of its own; hands back its size in bytes. */
  async take(file: FileAddress, name: string): Promise<number> {
    if (!(await fs.exists(own()))) await fs.mkdir(own());
    await fs.mv(pathOf(file), pathTo(name));
    return Number((await fs.stat(pathTo(name))).size);
  },

  /** Where a form finds it. */
  address: (name: string): FileAddress => fileAddressOf(pathTo(name)),

  /** Where a page finds it, to show it. */
  show: async (name: string): Promise<string> => outbox.address(name),

  names: async (): Promise<string[]> => ((await fs.exists(own())) ? fs.ls(own()) : []),

  drop: (name: string): Promise<void> => fs.unlink(pathTo(name)).catch(() => undefined),
};
