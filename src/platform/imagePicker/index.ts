import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { type ImagePickerOptions, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { ask } from '@/platform/permissions';
import { bytesOf, type Picked, type Wish } from './picked';

export type { Picked, Wish } from './picked';

/** A picture from the user, as JPEG. Nothing when they chose none or don't let the app use the camera. */
export async function pickImage({ from, circular, size, quality = 1 }: Wish): Promise<Picked | undefined> {
  const options: ImagePickerOptions = {
    mediaTypes: 'images',
    ...(circular && { allowsEditing: true, aspect: [1, 1], shape: 'oval' }),
  };
  if (from === 'camera' && (await ask('camera')) !== 'granted') return undefined;
  const { assets } = await (from === 'camera' ? launchCameraAsync(options) : launchImageLibraryAsync(options));
  const chosen = assets?.[0];
  if (!chosen) return undefined;

  const work = ImageManipulator.manipulate(chosen.uri);
  if (size && Math.max(chosen.width, chosen.height) > size) {
    work.resize(chosen.width > chosen.height ? { width: size } : { height: size });
  }
  const picture = await work.renderAsync();
  const { uri, base64 = '' } = await picture.saveAsync({ base64: true, compress: quality, format: SaveFormat.JPEG });
  const name = (chosen.fileName ?? uri.slice(uri.lastIndexOf('/') + 1)).replace(/\.\w+$/, '.jpg');
  return { uri, mime: 'image/jpeg', filename: name, base64, size: bytesOf(base64) };
}
