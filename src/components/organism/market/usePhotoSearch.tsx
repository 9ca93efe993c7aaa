import { useState } from 'react';
import { PhotoScanModal } from '@/components/organism/PhotoScanModal';
import { openPage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { type Picked, pickImage } from '@/platform/imagePicker';
import { toast } from '@/platform/notices';
import { textOf } from '@/translations/useText';

/** In pixels: enough for the recognition. A whole photo takes minutes on a slow line. */
const SIZE = 1024;

type Place = {
  /** Without it the minimart is searched. */
  from?: 'mall';
  mallName?: string;
};

/** Looks for products like the one on a photo. The page draws `photoSheet`, which asks before it goes on. */
export function usePhotoSearch({ from, mallName }: Place = {}) {
  const [photo, setPhoto] = useState<Picked>();

  const choosePhoto = async () => {
    try {
      setPhoto(await pickImage({ from: 'library', size: SIZE, quality: 0.8 }));
    } catch {
      toast(textOf('app', 'badPhoto'), 'long');
    }
  };
  const search = (image: Picked) => {
    setPhoto(undefined);
    if (!from) reportEvent('open_zazeziru_search_by_image');
    openPage('ScanProduct', { image, from, mallName });
  };

  const photoSheet = (
    <PhotoScanModal
      file={photo && { uri: photo.uri, type: photo.mime, name: photo.filename }}
      close={() => setPhoto(undefined)}
      submit={() => photo && search(photo)}
    />
  );
  return { choosePhoto: () => void choosePhoto(), photoSheet };
}
