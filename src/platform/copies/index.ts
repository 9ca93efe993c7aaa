import type { Path } from '@/platform/address';
import { folder, fs, hasFolder } from '@/platform/files/onDisk';
import { isIOS } from '@/platform/os';

/** Folders of the cache, and what fills them: mostly packages, with copies of what the user has picked, taken or looked at. */
const folders = new Set([
  'DocumentPicker',
  'ImagePicker',
  'ImageManipulator',
  'Camera',
  'Contacts',
  'MediaLibrary',
  '.clipboard',
  // What services and web pages answered, on Android.
  'http-cache',
  'WebView',
]);

type Place = { at: Path; goes: (name: string, isFolder: boolean) => boolean };

const cache = (): Place => ({
  at: folder('CacheDir'),
  // Documents, photos and pieces of films lie there loose, and so do the app's own sounds.
  goes: (name, isFolder) => (isFolder ? folders.has(name) : !name.startsWith('ExponentAsset-')),
});

/** An iPhone has its pickers and web pages put their copies here. */
const temporary = (): Place => ({ at: `${folder('LibraryDir')}/../tmp`, goes: () => true });

/** Android: photos that were taken for a web page, such as those of an identity card. */
const forPages = (): Place => ({ at: folder('SDCardDir'), goes: (_, isFolder) => !isFolder });

async function clear({ at, goes }: Place) {
  for (const name of await fs.ls(at)) {
    const path: Path = `${at}/${name}`;
    // One that can't be removed doesn't save the others.
    if (goes(name, await fs.isDir(path))) await fs.unlink(path).catch(() => undefined);
  }
}

/** Removes all copies that were made of the user's files on this phone. What waits to be sent lies in the outbox. */
export async function clearCopies(): Promise<void> {
  const places = [cache()];
  if (isIOS) places.push(temporary());
  else if (hasFolder('SDCardDir')) places.push(forPages());
  await Promise.all(places.map(clear));
}
