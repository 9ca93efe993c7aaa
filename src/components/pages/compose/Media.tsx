/*
 * Shows the chosen video or photo and passes it on to NewPostScreen. A video needs no work and
 * goes on as its selectedItem. A photo is uploaded as soon as FilterChoice mounts; the filtered
 * images that come back fill the strip, and the picked one goes on instead of the local uri. Until
 * such an image exists onNext is undefined, and UploadState takes the strip's place, with a retry
 * or a way to GLFilters that carries the local photo.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { Picture } from '@/components/organism/Picture';
import { color } from '@/config/theme';
import { navigate, type ScreenProps } from '@/navigation/go';
import type { FileAddress } from '@/platform/address';
import { LibraryPicture } from '@/platform/photoLibrary';
import { useWords } from '@/translations/words';
import { ComposeStep } from './ComposeStep';
import { FilterStrip } from './FilterStrip';
import { UploadState } from './UploadState';
import { uploadPhoto } from './uploads';
import { useUpload } from './useUpload';
import { words } from './words';

/** The step before the caption: a filter for the one photo, or a last look at the video. */
export function Media({ route }: ScreenProps<'Media'>) {
  const { image, selectedItem, from } = route.params;
  const w = useWords(words);
  if (selectedItem) {
    return (
      <ComposeStep onNext={() => navigate('NewPostScreen', { selectedItem, from })}>
        <View style={styles.shown}>
          <LibraryPicture item={selectedItem} alt={w('preview')} fit="contain" style={styles.whole} />
          <View style={styles.film} pointerEvents="none">
            <Icon name="video" size={40} color={color.white} />
          </View>
        </View>
      </ComposeStep>
    );
  }
  return image ? <FilterChoice uri={image} from={from} /> : null;
}

function FilterChoice({ uri, from }: { uri: FileAddress; from?: string }) {
  const w = useWords(words);
  const [chosen, setChosen] = useState(0);
  const { sending, end, start } = useUpload(watch => uploadPhoto(uri, watch));
  const begin = useEffectEvent(start);
  // Uploads once per mount. The effect event lets the effect call start without listing it as a
  // dependency, so a new start on a later render doesn't upload again. The void keeps React from
  // taking a returned value for a cleanup function.
  useEffect(() => void begin(), []);

  const filters = end?.is === 'done' ? end.found : [];
  // Undefined while filters is empty, so this one value decides between the strip and the upload
  // state. The preview falls back to the local photo meanwhile.
  const image = filters[chosen]?.image;
  return (
    <ComposeStep onNext={image === undefined ? undefined : () => navigate('NewPostScreen', { image, from })}>
      <View style={styles.shown}>
        <Picture source={image ?? uri} placeholder={uri} contentFit="contain" alt={w('preview')} style={styles.whole} />
      </View>
      {image === undefined ? (
        <UploadState
          sending={sending}
          end={end}
          onRetry={start}
          onPhoneFilters={() => navigate('GLFilters', { image: uri, from })}
        />
      ) : (
        <FilterStrip filters={filters} chosen={chosen} onChoose={setChosen} />
      )}
    </ComposeStep>
  );
}

const styles = StyleSheet.create({
  shown: { flex: 1, backgroundColor: color.ground },
  whole: { flex: 1 },
  film: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
