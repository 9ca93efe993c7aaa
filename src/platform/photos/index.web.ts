import { type FileAddress, fileAt } from '@/platform/address';

export { type CopyWish, copyPhoto, copyPhotoWithText, type Photo, sizeOf } from './photo';

/** Stores a JPEG that comes as Base64, and returns its address. */
export async function keepPhoto(content: string): Promise<FileAddress> {
  const file = await fetch(`data:image/jpeg;base64,${content}`);
  return fileAt(URL.createObjectURL(await file.blob()));
}

export const dropPhoto = async (uri: FileAddress): Promise<void> => URL.revokeObjectURL(uri);
