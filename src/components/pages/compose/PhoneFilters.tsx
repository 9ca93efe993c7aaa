/*
 * Filters photos on the phone itself. The photos are opened first, together with the drawing code,
 * and Choice appears once both are there; a failure offers a reload. Choice keeps one filter index
 * per photo and draws small squares for the preview and the strip. Only when the user goes on are
 * the photos filtered at their own size, saved and handed to onNext.
 */
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { words } from '@/components/organism/photoEditor/words';
import { useBusy } from '@/components/organism/useBusy';
import type { FileAddress } from '@/platform/address';
import { prepareDrawing } from '@/platform/drawing';
import { toast } from '@/platform/notices';
import { keepPhoto, type Photo } from '@/platform/photos';
import { useWords } from '@/translations/words';
import { ComposeStep } from './ComposeStep';
import { dropLater } from './draft';
import { FilterStrip } from './FilterStrip';
import { EditedPhotos } from './PhotoPager';

async function open(uris: readonly FileAddress[]) {
  await prepareDrawing();
  // These modules are loaded only after prepareDrawing has resolved. Importing them at the top of
  // the file would run them before that.
  const [{ openPhoto }, tools] = await Promise.all([
    import('@/components/organism/photoEditor/drawn'),
    import('./filterRecipes'),
  ]);
  return { ...tools, photos: await Promise.all(uris.map(openPhoto)) };
}

type Opened = Awaited<ReturnType<typeof open>>;

type Props = {
  uris: readonly FileAddress[];
  /** Called with the filtered photos. */
  onNext: (photos: Photo[]) => void;
};

/** The phone's own filters, for when the service can't make any. */
export function PhoneFilters({ uris, onNext }: Props) {
  const { data, hasFailed, reload } = useReply(() => open(uris));
  if (data) return <Choice {...data} uris={uris} onNext={onNext} />;
  return hasFailed ? <LoadFailure ground="light" onRetry={reload} /> : <Waiting />;
}

function Choice({ photos, phoneFilters, squareOf, filterPhoto, uris, onNext }: Opened & Props) {
  const w = useWords(words);
  const { width, scale } = useWindowDimensions();
  const { isBusy, busy } = useBusy();
  const [shown, setShown] = useState(0);
  /** The index of each photo's filter. The first filter changes nothing. */
  const [chosen, setChosen] = useState(() => uris.map(() => 0));
  const current = photos[shown];

  // Gives a list of one photo, or an empty list if a part is missing, so that flat() in goOn
  // simply leaves the gap out.
  const save = async (place: number): Promise<Photo[]> => {
    const [photo, uri, filter = 0] = [photos[place], uris[place], chosen[place]];
    const recipe = phoneFilters[filter]?.recipe;
    if (!photo || !uri || !recipe) return [];
    const size = { width: photo.width(), height: photo.height() };
    // Filter 0 hands back the original uri and writes no new file. Any other filter is drawn, kept
    // as a new photo and registered with dropLater.
    return [{ ...size, uri: filter === 0 ? uri : dropLater({ uri: await keepPhoto(filterPhoto(photo, recipe)) }).uri }];
  };
  const goOn = () =>
    busy(async () => {
      try {
        // Saves run side by side, yet Promise.all keeps the order of uris. If one fails, onNext
        // isn't called and the user stays here with their choices.
        onNext((await Promise.all(uris.map((_, place) => save(place)))).flat());
      } catch {
        toast(w('notSaved'), 'long');
      }
    });

  const squares = photos.map((photo, place) => {
    const recipe = phoneFilters[chosen[place] ?? 0]?.recipe;
    // Sized in real pixels but capped at a scale of 2, which limits the drawing work: a width of
    // 400 at scale 3 gives 800, not 1200.
    return recipe ? squareOf(photo, recipe, Math.round(width * Math.min(scale, 2))) : '';
  });
  const filters = current
    ? phoneFilters.map(({ name, recipe }) => ({ name, image: squareOf(current, recipe, 200) }))
    : [];
  return (
    <ComposeStep onNext={goOn} isBusy={isBusy}>
      <EditedPhotos photos={squares} shown={shown} onTurn={setShown} />
      <FilterStrip
        filters={filters}
        chosen={chosen[shown] ?? 0}
        onChoose={next => setChosen(chosen.map((filter, place) => (place === shown ? next : filter)))}
      />
    </ComposeStep>
  );
}
