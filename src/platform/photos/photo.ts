import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { Image } from 'react-native';
import { type FileAddress, fileAt, type LibraryAddress } from '@/platform/address';

/** A photo of the app's own, stored on this phone until it is removed. */
export type Photo = { uri: FileAddress; width: number; height: number };

/** The wanted size and quality of a copy. */
export type CopyWish = {
  /** The greatest length of its longer side, in pixels; by default about that of a screen. */
  longest?: number;
  /** From 0 to 1. */
  quality?: number;
};

type Source = FileAddress | LibraryAddress;

async function copied(uri: Source, { longest = 2048, quality = 0.9 }: CopyWish, base64: boolean) {
  const work = ImageManipulator.manipulate(uri, { maxWidth: longest, maxHeight: longest });
  const picture = await work.renderAsync();
  const copy = await picture.saveAsync({ base64, compress: quality, format: SaveFormat.JPEG });
  work.release();
  picture.release();
  return copy;
}

/** Makes a copy as JPEG, upright, without the place where the photo was taken. */
export async function copyPhoto(uri: Source, wish: CopyWish = {}): Promise<Photo> {
  const { uri: copy, width, height } = await copied(uri, wish, false);
  return { uri: fileAt(copy), width, height };
}

/** The same, with the content as Base64 for services that want photos as text. */
export async function copyPhotoWithText(uri: Source, wish: CopyWish = {}): Promise<Photo & { base64: string }> {
  const { uri: copy, width, height, base64 = '' } = await copied(uri, wish, true);
  return { uri: fileAt(copy), width, height, base64 };
}

/** The size of a photo at any address. */
export const sizeOf = (uri: string): Promise<Omit<Photo, 'uri'>> =>
  new Promise((resolve, reject) => {
    Image.getSize(uri, (width, height) => resolve({ width, height }), reject);
  });
