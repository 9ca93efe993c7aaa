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
import type { Entries } from './entries';
import { takeFilm, takePhoto } from './media';
import { words } from './words';

/** Takes photos and a film over into a form, which goes on meanwhile. */
export function useTaking(form: Form<Entries>, draft: string) {
  const [photosComing, setComing] = useState(0);
  const [filmPart, setFilmPart] = useState<number>();
  const taking = useRef<AbortController>(undefined);

  const addPhoto = async (picked: Photo) => {
    setComing(count => count + 1);
    try {
      const photo = await takePhoto(draft, picked);
      form.put('photos', [...form.values().photos, photo]);
    } catch {
      toast(textOf('app', 'badPhoto'), 'long');
    }
    setComing(count => count - 1);
  };

  const addFilm = async (picked: PickedFile) => {
    taking.current?.abort();
    const own = new AbortController();
    taking.current = own;
    setFilmPart(0);
    try {
      const film = await takeFilm(draft, picked, { signal: own.signal, onProgress: setFilmPart });
      form.put('film', film);
    } catch {
      if (!own.signal.aborted) toast(wordOf(words, 'badFilm'), 'long');
    }
    if (taking.current === own) setFilmPart(undefined);
  };

  return {
    addPhoto,
    addFilm,
    photosComing,
    filmComing: filmPart === undefined ? undefined : { part: filmPart, stop: () => taking.current?.abort() },
    chooseFilm: async (from: 'camera' | 'library') => {
      const picked = await picking(draft, () => pickFilm(from)).catch(unlessLeft);
      if (picked) await addFilm(picked);
    },
  };
}
