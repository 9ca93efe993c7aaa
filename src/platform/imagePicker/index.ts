import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  getPendingResultAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
} from 'expo-image-picker';
import { fileAt } from '@/platform/address';
import type { PickedFile } from '@/platform/documents';
import { askPermission } from '@/platform/permissions';
import { copyPhoto, type Photo } from '@/platform/photos';
import { bytesOf, type Picked, type Wish } from './picked';

export type { Picked, Wish } from './picked';

/** Undefined when the user chose nothing or doesn't let the app use the camera. */
async function choose(from: Wish['from'], options: ImagePickerOptions) {
  if (from === 'camera' && (await askPermission('camera')) !== 'granted') return undefined;
  const { assets } = await (from === 'camera' ? launchCameraAsync(options) : launchImageLibraryAsync(options));
  return assets?.[0];
}

const nameOf = ({ fileName, uri }: { fileName?: string | null; uri: string }) =>
  fileName ?? uri.slice(uri.lastIndexOf('/') + 1);
const asJpeg = (name: string) => name.replace(/\.\w+$/, '.jpg');

/** A photo to send, as JPEG without the place where it was taken. */
export async function pickPhoto(from: Wish['from']): Promise<PickedFile | undefined> {
  const chosen = await choose(from, { mediaTypes: 'images' });
  if (!chosen) return undefined;
  const { uri } = await copyPhoto(fileAt(chosen.uri));
  return { uri, type: 'image/jpeg', name: asJpeg(nameOf(chosen)) };
}

const filmOf = (chosen: ImagePickerAsset): PickedFile => ({
  uri: fileAt(chosen.uri),
  type: chosen.mimeType ?? 'video/mp4',
  name: nameOf(chosen),
});

/** A film, unchanged. */
export async function pickFilm(from: Wish['from'] = 'library'): Promise<PickedFile | undefined> {
  const chosen = await choose(from, { mediaTypes: 'videos' });
  return chosen && filmOf(chosen);
}

const photoOf = ({ uri, width, height }: ImagePickerAsset): Photo => ({ uri: fileAt(uri), width, height });

/** A photo of the library, unchanged. */
export async function pickWholePhoto(): Promise<Photo | undefined> {
  const chosen = await choose('library', { mediaTypes: 'images' });
  return chosen && photoOf(chosen);
}

/** A photo or film that was chosen or taken while Android had closed the app to make room for its camera. */
export async function pickedMeanwhile(): Promise<{ photo?: Photo; film?: PickedFile }> {
  const result = await getPendingResultAsync();
  const [chosen] = (result && 'assets' in result && result.assets) || [];
  if (!chosen) return {};
  return chosen.type === 'video' ? { film: filmOf(chosen) } : { photo: photoOf(chosen) };
}

/** A picture from the user, as JPEG. Undefined when they chose none or don't let the app use the camera. */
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
  return { uri: fileAt(uri), mime: 'image/jpeg', filename: asJpeg(nameOf(chosen)), base64, size: bytesOf(base64) };
}
