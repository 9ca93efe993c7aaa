/*
 * Keeps photos as files in the cache folder, named by address from then on.
 */
import { type FileAddress, fileAddressOf, type Path, pathOf } from '@/platform/address';
import { folder, fs } from '@/platform/files/onDisk';

export { type CopyWish, copyPhoto, copyPhotoWithText, type Photo, sizeOf } from './photo';

/** Stores a JPEG that comes as Base64, and returns its address. */
export async function keepPhoto(content: string): Promise<FileAddress> {
  // The random part keeps apart photos stored in the same millisecond.
  const path: Path = `${folder('CacheDir')}/${Date.now()}-${Math.random().toString(36).slice(2)}.jpg`;
  await fs.writeFile(path, content, 'base64');
  return fileAddressOf(path);
}

/**
 * A failed removal, such as of a missing file, is ignored.
 */
export const dropPhoto = (uri: FileAddress): Promise<void> => fs.unlink(pathOf(uri)).catch(() => undefined);
