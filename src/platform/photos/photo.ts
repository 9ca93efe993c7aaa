import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { Image } from 'react-native';

/** A photo of the app's own, which lies on this phone until it is dropped. */
export type Photo = { uri: string; width: number; height: number };

/** More pixels than this no screen shows. */
const LONGEST = 2048;

/** A copy as JPEG, upright, and without a word about where it was taken. */
export async function copyPhoto(uri: string): Promise<Photo> {
  const work = ImageManipulator.manipulate(uri, { maxWidth: LONGEST, maxHeight: LONGEST });
  const picture = await work.renderAsync();
  const { uri: copy, width, height } = await picture.saveAsync({ compress: 0.9, format: SaveFormat.JPEG });
  work.release();
  picture.release();
  return { uri: copy, width, height };
}

/** How large a photo is, wherever it lies. */
export const sizeOf = (uri: string): Promise<Omit<Photo, 'uri'>> =>
  new Promise((resolve, reject) => {
    Image.getSize(uri, (width, height) => resolve({ width, height }), reject);
  });
