import { type DraftFile, dropFile, takeFile } from '@/components/organism/drafts/files';
import type { PickedFile } from '@/platform/documents';
import { filmStill } from '@/platform/filmStill';
import { copyPhoto, dropPhoto, type Photo } from '@/platform/photos';
import { queue } from '@/platform/queue';
import { shrinkVideo } from '@/platform/videoFiles';
import type { ListingPhoto } from './listingEntries';

/** Photos are converted one at a time: together they would need more memory than a cheap phone has. */
const inTurn = queue();

/** The size of the form's small version, in pixels. */
const SMALL = 240;

/** Copies a photo as it will be sent, in its own size. Throws for a file that can't be read. */
export const takePhoto = (draft: string, { uri, width, height }: Photo): Promise<ListingPhoto> =>
  inTurn(async () => {
    const jpeg = { type: 'image/jpeg', name: 'image.JPEG' };
    const photo = await copyPhoto(uri, { longest: Math.max(width, height), quality: 0.6 });
    const small = await copyPhoto(uri, { longest: SMALL, quality: 0.8 });
    await dropPhoto(uri);
    return {
      ...(await takeFile(draft, { uri: photo.uri, ...jpeg })),
      small: await takeFile(draft, { uri: small.uri, ...jpeg }),
    };
  });

const WIDTH = 360;
/** In bytes: a video that can't be made smaller is sent as it is, up to this size. */
const LARGEST = 50 * 1024 * 1024;

type Watching = { signal: AbortSignal; onProgress: (part: number) => void };

/** Copies a video as it will be sent. Throws if it can't be played, or is too large. */
export async function takeFilm(draft: string, { uri }: PickedFile, watching: Watching): Promise<DraftFile> {
  const options = { ...watching, width: WIDTH, longest: Number.POSITIVE_INFINITY };
  const small = await shrinkVideo(uri, options).catch(() => undefined);
  watching.signal.throwIfAborted();
  if (!small) await filmStill(uri);
  const film = await takeFile(draft, { uri: small ?? uri, type: 'video/mp4', name: 'video.mp4' });
  if (film.size <= LARGEST) return film;
  await dropFile(film);
  throw new Error('The film is too large');
}
