import type { Path } from '@/platform/address';
import { folder, fs, hasFolder } from '@/platform/files/onDisk';
import { isIOS } from '@/platform/os';

/**
 * Folders of the cache that hold copies of the user's files, mostly made by packages for what was picked, taken or
 * viewed.
 */
const folders = new Set([
  'DocumentPicker',
  'ImagePicker',
  'ImageManipulator',
  'Camera',
  'Contacts',
  'MediaLibrary',
  '.clipboard',
  // Answers of services and web pages, on Android.
  'http-cache',
  'WebView',
]);

type Place = { at: Path; goes: (name: string, isFolder: boolean) => boolean };

const cache = (): Place => ({
  at: folder('CacheDir'),
  // Documents, photos and parts of films lie loose in the cache, and so do the app's own sounds, which stay.
  goes: (name, isFolder) => (isFolder ? folders.has(name) : !name.startsWith('ExponentAsset-')),
});

/** An iPhone's folder for the copies of its pickers and web pages. */
const temporary = (): Place => ({ at: `${folder('LibraryDir')}/../tmp`, goes: () => true });

/** Android: photos that were taken for a web page, such as those of an identity card. */
const forPages = (): Place => ({ at: folder('SDCardDir'), goes: (_, isFolder) => !isFolder });

async function clear({ at, goes }: Place) {
  for (const name of await fs.ls(at)) {
    const path: Path = `${at}/${name}`;
    // A file that can't be removed doesn't keep the others.
    if (goes(name, await fs.isDir(path))) await fs.unlink(path).catch(() => undefined);
  }
}

/** Removes all copies of the user's files on this phone. Files that wait to be sent are safe in the outbox. */
export async function clearCopies(): Promise<void> {
  const places = [cache()];
  if (isIOS) places.push(temporary());
  else if (hasFolder('SDCardDir')) places.push(forPages());
  await Promise.all(places.map(clear));
}
