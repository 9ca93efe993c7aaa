import ReactNativeBlobUtil from 'react-native-blob-util';
import { isIOS } from '@/platform/os';

const { fs } = ReactNativeBlobUtil;

/** The app's own folder moves with its updates, so files are known by their names alone. */
const folder = () => `${isIOS ? fs.dirs.LibraryDir : fs.dirs.DocumentDir}/outbox`;

/** Files that wait to be sent. Unlike those in the cache, the system leaves them alone. */
export const outbox = {
  /** Takes over a file that the app was given, under a name of its own; hands back its size in bytes. */
  async take(uri: string, name: string): Promise<number> {
    if (!(await fs.exists(folder()))) await fs.mkdir(folder());
    const path = `${folder()}/${name}`;
    await fs.mv(decodeURIComponent(uri.replace('file://', '')), path);
    return Number((await fs.stat(path)).size);
  },

  /** Where a form finds it. */
  address: (name: string): string => `file://${folder()}/${name}`,

  /** Where a page finds it, to show it. */
  show: async (name: string): Promise<string> => outbox.address(name),

  names: async (): Promise<string[]> => ((await fs.exists(folder())) ? fs.ls(folder()) : []),

  drop: (name: string): Promise<void> => fs.unlink(`${folder()}/${name}`).catch(() => undefined),
};
