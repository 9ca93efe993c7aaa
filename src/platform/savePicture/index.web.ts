import { download, exists, freePlace } from '@/platform/files';

/** Puts a picture where the user finds it. */
export async function savePicture(url: string, name: string): Promise<void> {
  await download({ url, to: await freePlace(`/storage/emulated/0/Download/${name}`, exists) });
}
