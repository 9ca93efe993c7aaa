import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { Image } from 'react-native';
import { type FileAddress, fileAt, type LibraryAddress } from '@/platform/address';

/** A photo of the app's own, which lies on this phone until it is dropped. */
export type Photo = { uri: FileAddress; width: number; height: number };

/** What a copy is to be like. */
export type CopyWish = {
  /** The most pixels on its longer side; usually as many as a screen shows. */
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

/** A copy as JPEG, upright, and without a word about where it was taken. */
export async function copyPhoto(uri: Source, wish: CopyWish = {}): Promise<Photo> {
  const { uri: copy, width, height } = await copied(uri, wish, false);
  return { uri: fileAt(copy), width, height };
}

/** The same, with its content as Base64 for services that take photos in texts. */
export async function copyPhotoWithText(uri: Source, wish: CopyWish = {}): Promise<Photo & { base64: string }> {
  const { uri: copy, width, height, base64 = '' } = await copied(uri, wish, true);
  return { uri: fileAt(copy), width, height, base64 };
}

/** How large a photo is, wherever it lies. */
export const sizeOf = (uri: string): Promise<Omit<Photo, 'uri'>> =>
  new Promise((resolve, reject) => {
    Image.getSize(uri, (width, height) => resolve({ width, height }), reject);
  });
