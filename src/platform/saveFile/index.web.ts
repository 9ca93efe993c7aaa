import { type Download, download, downloadFolder, exists, freePlace, safeName } from '@/platform/files';
import { isIOS } from '@/platform/os';

export type Saving = Omit<Download, 'to'> & { name: string };

/** Saves a PNG that comes as Base64 among the phone's photos. */
export async function savePicture(content: string, name: string): Promise<void> {
  const folder = isIOS ? '/Photos' : '/storage/emulated/0/Pictures';
  await download({
    url: `data:image/png;base64,${content}`,
    to: await freePlace(`${folder}/${safeName(name)}`, exists),
  });
}

/** Saves a picture or film where users look for it. If the name is taken, a number is added. */
export async function saveFile({ name, ...asked }: Saving): Promise<void> {
  const folder = isIOS ? '/Photos' : downloadFolder;
  await download({ ...asked, to: await freePlace(`${folder}/${safeName(name)}`, exists) });
}
