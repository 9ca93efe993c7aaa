export { type CopyWish, copyPhoto, copyPhotoWithText, type Photo, sizeOf } from './photo';

/** Keeps a JPEG, which comes as Base64, and hands back its address. */
export async function keepPhoto(content: string): Promise<string> {
  const file = await fetch(`data:image/jpeg;base64,${content}`);
  return URL.createObjectURL(await file.blob());
}

export const dropPhoto = async (uri: string): Promise<void> => URL.revokeObjectURL(uri);
