import ReactNativeBlobUtil from 'react-native-blob-util';

export { type CopyWish, copyPhoto, copyPhotoWithText, type Photo, sizeOf } from './photo';

const { fs } = ReactNativeBlobUtil;

/** Keeps a JPEG, which comes as Base64, and hands back its address. */
export async function keepPhoto(content: string): Promise<string> {
  const path = `${fs.dirs.CacheDir}/${Date.now()}-${Math.random().toString(36).slice(2)}.jpg`;
  await fs.writeFile(path, content, 'base64');
  return `file://${path}`;
}

export const dropPhoto = (uri: string): Promise<void> =>
  fs.unlink(decodeURIComponent(uri.replace('file://', ''))).catch(() => undefined);
