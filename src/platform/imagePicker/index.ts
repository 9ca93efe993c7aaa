import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { type ImagePickerOptions, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import type { PickedFile } from '@/platform/documents';
import { ask } from '@/platform/permissions';
import { copyPhoto } from '@/platform/photos';
import { bytesOf, type Picked, type Wish } from './picked';

export type { Picked, Wish } from './picked';

/** Nothing when they chose none or don't let the app use the camera. */
async function choose(from: Wish['from'], options: ImagePickerOptions) {
  if (from === 'camera' && (await ask('camera')) !== 'granted') return undefined;
  const { assets } = await (from === 'camera' ? launchCameraAsync(options) : launchImageLibraryAsync(options));
  return assets?.[0];
}

const nameOf = ({ fileName, uri }: { fileName?: string | null; uri: string }) =>
  fileName ?? uri.slice(uri.lastIndexOf('/') + 1);
const asJpeg = (name: string) => name.replace(/\.\w+$/, '.jpg');

/** A photo to send, as JPEG, which doesn't tell where it was taken. */
export async function pickPhoto(from: Wish['from']): Promise<PickedFile | undefined> {
  const chosen = await choose(from, { mediaTypes: 'images' });
  if (!chosen) return undefined;
  const { uri } = await copyPhoto(chosen.uri);
  return { uri, type: 'image/jpeg', name: asJpeg(nameOf(chosen)) };
}

/** A film of the library, as it is. */
export async function pickFilm(): Promise<PickedFile | undefined> {
  const chosen = await choose('library', { mediaTypes: 'videos' });
  return chosen && { uri: chosen.uri, type: chosen.mimeType ?? 'video/mp4', name: nameOf(chosen) };
}

/** A picture from the user, as JPEG. Nothing when they chose none or don't let the app use the camera. */
export async function pickImage({ from, circular, size, quality = 1 }: Wish): Promise<Picked | undefined> {
  const options: ImagePickerOptions = {
    mediaTypes: 'images',
    ...(circular && { allowsEditing: true, aspect: [1, 1], shape: 'oval' }),
  };
  const chosen = await choose(from, options);
  if (!chosen) return undefined;

  const work = ImageManipulator.manipulate(chosen.uri);
  if (size && Math.max(chosen.width, chosen.height) > size) {
    work.resize(chosen.width > chosen.height ? { width: size } : { height: size });
  }
  const picture = await work.renderAsync();
  const { uri, base64 = '' } = await picture.saveAsync({ base64: true, compress: quality, format: SaveFormat.JPEG });
  return { uri, mime: 'image/jpeg', filename: asJpeg(nameOf(chosen)), base64, size: bytesOf(base64) };
}
