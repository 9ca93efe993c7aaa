import { codeIn } from '@/platform/camera';
import { pickPhoto } from '@/platform/imagePicker';
import { dropPhoto } from '@/platform/photos';

/**
 * Reads the code in a picture that the user chooses. `text` is missing if there is none; `undefined` if they chose no
 * picture.
 */
export async function pickCode(): Promise<{ text?: string } | undefined> {
  const picture = await pickPhoto('library');
  if (!picture) return undefined;
  const text = await codeIn(picture.uri).catch(() => undefined);
  void dropPhoto(picture.uri);
  return { text };
}
