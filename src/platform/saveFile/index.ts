import { fileAddressOf, type Path } from '@/platform/address';
import { type Download, download, downloadFolder, exists, freePlace, mimeOf, remove, safeName } from '@/platform/files';
import { folder, fs, MediaCollection } from '@/platform/files/onDisk';
import { writesShared } from '@/platform/files/shared';
import { isIOS } from '@/platform/os';

export type Saving = Omit<Download, 'to'> & { name: string };

async function addPhoto(path: Path) {
  const { Asset, requestPermissionsAsync } = await import('expo-media-library');
  if (!(await requestPermissionsAsync(true)).granted) throw new Error('The user keeps their photos closed');
  await Asset.create(fileAddressOf(path));
}

/** Saves a PNG that comes as Base64 among the phone's photos. */
export async function savePicture(content: string, name: string): Promise<void> {
  const path: Path = `${folder('CacheDir')}/${safeName(name)}`;
  try {
    await fs.writeFile(path, content, 'base64');
    if (isIOS || writesShared) await addPhoto(path);
    else await MediaCollection.copyToMediaStore({ name, parentFolder: '', mimeType: 'image/png' }, 'Image', path);
  } finally {
    await remove(path);
  }
}

/**
 * Saves a picture or film where users look for it: in the Download folder, or among an iPhone's photos. If the name is
 * taken, a number is added.
 */
export async function saveFile({ name, ...asked }: Saving): Promise<void> {
  const file = safeName(name);
  if (writesShared) return download({ ...asked, to: await freePlace(`${downloadFolder}/${file}`, exists) });
  const path: Path = `${folder('CacheDir')}/downloads/${file}`;
  try {
    await download({ ...asked, to: path });
    if (isIOS) await addPhoto(path);
    else {
      // The system adds a number to a name that is taken.
      await MediaCollection.copyToMediaStore(
        { name: file, parentFolder: '', mimeType: mimeOf(file) },
        'Download',
        path,
      );
    }
  } finally {
    await remove(path);
  }
}
