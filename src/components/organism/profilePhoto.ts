import { pickImage } from '@/platform/imagePicker';
import { actionSheet, toast } from '@/platform/notices';
import { entries } from '@/store/storage';
import { textOf } from '@/translations/useText';

export type ProfilePhoto = NonNullable<Awaited<ReturnType<typeof pickImage>>>;

/** The stored record of a photo. The chat service reads only `data` when it sets the user's avatar. */
function photoRecord({ uri, mime, filename, base64, size }: ProfilePhoto) {
  const fileExtension = uri.includes('.jpg') ? 'jpg' : uri.includes('.png') ? 'png' : 'gif';
  return {
    name: filename || 'Filename',
    description: '',
    size,
    type: mime,
    store: 'Uploads',
    path: uri,
    status: 'DISABLE',
    data: base64,
    fileExtension,
  };
}

/** The photo as an address that still shows it after its file has gone. */
export const photoAddress = ({ mime, base64 }: ProfilePhoto) => `data:${mime};base64,${base64}`;

/** Keeps the photo until the chat service publishes it. Returns `false` if the phone can't. */
export const keepProfilePhoto = (photo: ProfilePhoto) =>
  entries.set('profilePic', JSON.stringify(photoRecord(photo))).then(
    () => true,
    () => false,
  );

type SheetTexts = { takePhoto: string; chooseAlbum: string; cancel: string };

/** Asks where the photo comes from, and lets the user cut it round; `undefined` if they cancel. */
export async function choosePhoto({ takePhoto, chooseAlbum, cancel }: SheetTexts): Promise<ProfilePhoto | undefined> {
  // biome-ignore lint/plugin: it is asked at once, and belongs to the page in front
  const choice = await actionSheet({ title: 'Action', options: [takePhoto, chooseAlbum], cancel });
  if (choice === undefined) return undefined;
  try {
    return await pickImage({ from: choice === 0 ? 'camera' : 'library', circular: true, size: 480, quality: 0.4 });
  } catch {
    toast(textOf('app', 'badPhoto'), 'long');
    return undefined;
  }
}
