import { type Download, download, downloadFolder, exists, freePlace, safeName } from '@/platform/files';
import { isIOS } from '@/platform/os';

export type Saving = Omit<Download, 'to'> & { name: string };

/** Puts a picture or film where the user finds it. A name that is taken gets a number. */
export async function saveFile({ name, ...asked }: Saving): Promise<void> {
  const folder = isIOS ? '/Photos' : downloadFolder;
  await download({ ...asked, to: await freePlace(`${folder}/${safeName(name)}`, exists) });
}
