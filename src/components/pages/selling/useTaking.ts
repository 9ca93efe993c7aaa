/*
 * Copies picked photos and videos into a draft while the rest of the form stays usable. Both kinds
 * of copy go through one set of promises, which hasAll awaits. Photos may be copied side by side,
 * whereas a new video cancels the one before it.
 */
import { useRef, useState } from 'react';
import { unlessLeft } from '@/api/asker';
import { picking } from '@/components/organism/drafts/picking';
import type { Form } from '@/components/organism/forms/Form';
import type { PickedFile } from '@/platform/documents';
import { pickFilm } from '@/platform/imagePicker';
import { toast } from '@/platform/notices';
import type { Photo } from '@/platform/photos';
import { textOf } from '@/translations/useText';
import { wordOf } from '@/translations/words';
import type { ListingEntries } from './listingEntries';
import { takeFilm, takePhoto } from './media';
import { words } from './words';

/** Copies photos and a video for a form, which can be filled in meanwhile. */
export function useTaking(form: Form<ListingEntries>, draft: string) {
  const [photosComing, setComing] = useState(0);
  const [filmPart, setFilmPart] = useState<number>();
  const taking = useRef<AbortController>(undefined);
  /** The copies that are running. Each returns whether it succeeded. */
  const running = useRef(new Set<Promise<boolean>>());
  // The work has to resolve to false on failure instead of rejecting, since a rejection would skip
  // the delete and leave the promise in the set.
  const run = async (work: Promise<boolean>) => {
    running.current.add(work);
    await work;
    running.current.delete(work);
  };

  const takePhotoOver = async (picked: Photo) => {
    setComing(count => count + 1);
    const photo = await takePhoto(draft, picked).catch(() => undefined);
    setComing(count => count - 1);
    // The list is read only after the copy, so photos that finished in the meantime are kept.
    if (photo) form.put('photos', [...form.values().photos, photo]);
    else toast(textOf('app', 'badPhoto'), 'long');
    return photo !== undefined;
  };

  const takeFilmOver = async (picked: PickedFile) => {
    // Only one video belongs to a form, so a second pick stops the first copy, which then ends
    // without a toast.
    taking.current?.abort();
    const own = new AbortController();
    taking.current = own;
    setFilmPart(0);
    const film = await takeFilm(draft, picked, { signal: own.signal, onProgress: setFilmPart }).catch(() => undefined);
    if (film) form.put('film', film);
    else if (!own.signal.aborted) toast(wordOf(words, 'badFilm'), 'long');
    // A replaced copy must not clear the progress of its successor, hence the comparison with its
    // own controller.
    if (taking.current === own) setFilmPart(undefined);
    return film !== undefined;
  };

  const addPhoto = (picked: Photo) => run(takePhotoOver(picked));
  const addFilm = (picked: PickedFile) => run(takeFilmOver(picked));

  return {
    addPhoto,
    addFilm,
    /** Waits for the running copies. Returns whether all have succeeded. */
    hasAll: async () => (await Promise.all(running.current)).every(Boolean),
    photosComing,
    filmComing: filmPart === undefined ? undefined : { part: filmPart, stop: () => taking.current?.abort() },
    chooseFilm: async (from: 'camera' | 'library') => {
      const picked = await picking(draft, () => pickFilm(from)).catch(unlessLeft);
      if (picked) await addFilm(picked);
    },
  };
}
