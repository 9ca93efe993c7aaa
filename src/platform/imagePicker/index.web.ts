import { fileAt } from '@/platform/address';
import type { PickedFile } from '@/platform/documents';
import { copyPhoto, type Photo, sizeOf } from '@/platform/photos';
import { chooseFile } from './chooseFile';
import { bytesOf, type Picked, type Wish } from './picked';

export type { Picked, Wish } from './picked';

const asJpeg = (name: string) => name.replace(/\.\w+$/, '.jpg');

/** A photo to send, as JPEG without the place where it was taken. */
export async function pickPhoto(from: Wish['from']): Promise<PickedFile | undefined> {
  const file = await chooseFile(from);
  if (!file) return undefined;
  const whole = fileAt(URL.createObjectURL(file));
  const { uri } = await copyPhoto(whole).finally(() => URL.revokeObjectURL(whole));
  return { uri, type: 'image/jpeg', name: asJpeg(file.name) };
}

/** A film, unchanged. */
export async function pickFilm(from: Wish['from'] = 'library'): Promise<PickedFile | undefined> {
  const file = await chooseFile(from, 'video');
  return file && { uri: fileAt(URL.createObjectURL(file)), type: file.type, name: file.name };
}

/** A photo of the library, unchanged. */
export async function pickWholePhoto(): Promise<Photo | undefined> {
  const file = await chooseFile('library');
  if (!file) return undefined;
  const uri = fileAt(URL.createObjectURL(file));
  return { uri, ...(await sizeOf(uri)) };
}

/** Empty here: browsers don't close the app while the user chooses. */
export const pickedMeanwhile = async (): Promise<{ photo?: Photo; film?: PickedFile }> => ({});

/** A picture from the user, as JPEG. Undefined when they chose none or don't let the app use the camera. */
export async function pickImage({ from, circular, size, quality = 1 }: Wish): Promise<Picked | undefined> {
  const file = await chooseFile(from);
  if (!file) return undefined;
  const image = await createImageBitmap(file);

  // Browsers have no page for cutting pictures, so a round picture takes the middle.
  const side = Math.min(image.width, image.height);
  const cut = circular ? { width: side, height: side } : { width: image.width, height: image.height };
  const scale = Math.min(1, size ? size / Math.max(cut.width, cut.height) : 1);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(cut.width * scale);
  canvas.height = Math.round(cut.height * scale);
  const [left, top] = [(image.width - cut.width) / 2, (image.height - cut.height) / 2];
  canvas.getContext('2d')?.drawImage(image, left, top, cut.width, cut.height, 0, 0, canvas.width, canvas.height);

  const blob = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality));
  if (!blob) throw new Error('The picture could not be read');
  const address = canvas.toDataURL('image/jpeg', quality);
  const base64 = address.slice(address.indexOf(',') + 1);
  return {
    // The address ends with a name, so that its ending tells the type, as a path's does.
    uri: fileAt(`${URL.createObjectURL(blob)}#.jpg`),
    mime: 'image/jpeg',
    filename: asJpeg(file.name),
    base64,
    size: bytesOf(base64),
  };
}
