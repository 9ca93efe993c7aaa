import { type Download, download, downloadFolder, exists, freePlace, safeName } from '@/platform/files';
import { isIOS } from '@/platform/os';

export type Saving = Omit<Download, 'to'> & { name: string };

/** Puts a PNG, which comes as Base64, among the phone's photos. */
export async function savePicture(content: string, name: string): Promise<void> {
  const folder = isIOS ? '/Photos' : '/storage/emulated/0/Pictures';
  await download({
    url: `data:image/png;base64,${content}`,
    to: await freePlace(`${folder}/${safeName(name)}`, exists),
  });
}

/** Puts a picture or film where the user finds it. A name that is taken gets a number. */
export async function saveFile({ name, ...asked }: Saving): Promise<void> {
  const folder = isIOS ? '/Photos' : downloadFolder;
  await download({ ...asked, to: await freePlace(`${folder}/${safeName(name)}`, exists) });
}
