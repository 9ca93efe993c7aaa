import { type FileAddress, fileAddressOf, type Path, pathOf } from '@/platform/address';
import { folder, fs } from '@/platform/files/onDisk';
import { isIOS } from '@/platform/os';

/** The folder's path can change with an update of the app, so files are known by their names alone. */
const own = (): Path => `${folder(isIOS ? 'LibraryDir' : 'DocumentDir')}/outbox`;
const pathTo = (name: string): Path => `${own()}/${name}`;

/** Files that wait to be sent. The system doesn't clear them, unlike those in the cache. */
export const outbox = {
  /** Moves a file into the outbox, under the given name; returns its size in bytes. */
  async take(file: FileAddress, name: string): Promise<number> {
    if (!(await fs.exists(own()))) await fs.mkdir(own());
    await fs.mv(pathOf(file), pathTo(name));
    return Number((await fs.stat(pathTo(name))).size);
  },

  /** The file's address for a form. */
  address: (name: string): FileAddress => fileAddressOf(pathTo(name)),

  /** The file's address for showing it on a page. */
  show: async (name: string): Promise<string> => outbox.address(name),

  names: async (): Promise<string[]> => ((await fs.exists(own())) ? fs.ls(own()) : []),

  drop: (name: string): Promise<void> => fs.unlink(pathTo(name)).catch(() => undefined),
};
