/*
 * Shows a row of photos over a black ground, with one photo on show and a bar of buttons above
 * them. `shown` holds the index on show and `came` the outcome of each load, and both feed
 * `usePhotoGestures`, which gives back the gesture and the animated styles for the row, the photo
 * and what lies around it. Swipes and the arrow buttons both go through that hook, which reports a
 * new index through `setShown`. The entry in `came` also decides whether a spinner, a failure with
 * a retry, or just the photo is seen.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords, type Words } from '@/translations/words';
import { IconButton } from './IconButton';
import { LoadFailure } from './LoadFailure';
import { Picture } from './Picture';
import { Text } from './Text';
import { usePhotoGestures } from './usePhotoGestures';
import { fitted, type Size } from './zoom';

type Photo = { url: string };

export type PhotoGalleryProps = {
  photos: readonly Photo[];
  /** The index of the photo to begin with. */
  start?: number;
  onClose: () => void;
  /** Offers to save the photo on show. */
  onSave?: (photo: Photo) => void;
};

/**
 * `start` is only read on the first render, since it seeds a state; a later change of it doesn't
 * turn the gallery. With one photo the arrows and the counter are left out.
 */
export function PhotoGallery({ photos, start = 0, onClose, onSave }: PhotoGalleryProps) {
  const t = useText('app');
  const w = useWords(words);
  const { top } = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();
  const box = { width, height };
  // Starts at `start` and is changed by the gestures hook through `onTurn`. The buttons call
  // `turn` and don't set it themselves.
  const [shown, setShown] = useState(start);
  /** The sizes of the photos that have loaded. */
  const [came, setCame] = useState<Record<number, Size | 'failed'>>({});
  const count = photos.length;
  // Can be undefined when the index lies outside the list, for example with no photos. The save
  // button therefore also checks `photo` before it is offered.
  const photo = photos[shown];
  // Undefined while the photo on show is loading, which brings up the spinner; 'failed' brings up
  // the retry. A retry takes the entry out of `came`, so the state goes back to undefined.
  const its = came[shown];
  // The real size is only known after `onLoad`. Until then, and after a failure, the gestures
  // reckon with the whole window.
  const size = its && its !== 'failed' ? fitted(its, box) : box;
  // `size` belongs to the photo on show alone, so it changes with each turn and once more when
  // that photo has loaded.
  const gestures = usePhotoGestures({ count, shown, size, onTurn: setShown, onLetGo: onClose });
  // `around` is put on both the black ground and the bar, so the two change together while the
  // photo itself is left out of it.
  const { turn, around } = gestures;
  // Counts from 1 for people: index 0 of 3 photos gives "Photo 1 of 3". It names the picture and
  // also the counter, which would otherwise be read as "1/3".
  const nameOf = (index: number) => w('photo', { number: index + 1, count });
  // Spread into each button of the bar, ahead of that button's own props.
  const button = { color: color.white, size: 26 };
  return (
    <GestureHandlerRootView style={styles.whole}>
      <Animated.View style={[styles.ground, around]} />
      <GestureDetector gesture={gestures.gesture}>
        <Animated.View style={styles.whole}>
          <Animated.View style={[styles.whole, gestures.row]}>
            {photos.map(({ url }, index) => {
              // Only the photo on show and its neighbours are mounted: with `shown` at 4, those
              // are 3, 4 and 5. This spares memory, as photos are kept at full size, yet a swipe
              // finds the next one there. A failed photo is unmounted, so that a retry mounts a
              // fresh `Picture`, which loads again.
              if (Math.abs(index - shown) > 1 || came[index] === 'failed') return null;
              return (
                <Animated.View
                  // biome-ignore lint/suspicious/noArrayIndexKey: they never change, and one may come twice
                  key={index}
                  style={[styles.photo, { left: index * gestures.step }, index === shown && gestures.photo]}
                >
                  <Picture
                    source={url}
                    alt={nameOf(index)}
                    contentFit="contain"
                    // The photo is kept at full size: zoomed in, all of its points are needed.
                    allowDownscaling={false}
                    onLoad={({ source }) => setCame(before => ({ ...before, [index]: source }))}
                    onError={() => setCame(before => ({ ...before, [index]: 'failed' }))}
                    style={box}
                  />
                </Animated.View>
              );
            })}
          </Animated.View>
        </Animated.View>
      </GestureDetector>
      {!its && <ActivityIndicator size="large" color={color.white} style={styles.middle} />}
      {its === 'failed' && (
        <View style={styles.middle} pointerEvents="box-none">
          <LoadFailure onRetry={() => setCame(({ [shown]: _, ...others }) => others)} />
        </View>
      )}
      <Animated.View style={[styles.bar, { paddingTop: top + space.xs }, around]}>
        <LinearGradient colors={['rgba(0, 0, 0, 0.6)', 'transparent']} style={StyleSheet.absoluteFill} />
        <IconButton {...button} icon="close" label={t('close')} onPress={onClose} />
        {count > 1 && (
          <View style={styles.turning}>
            <IconButton
              {...button}
              icon="chevron-left"
              label={w('previous')}
              disabled={shown === 0}
              onPress={() => turn(shown - 1)}
            />
            <Text aria-live="polite" aria-label={nameOf(shown)} style={styles.number}>
              {shown + 1}/{count}
            </Text>
            <IconButton
              {...button}
              icon="chevron-right"
              label={w('next')}
              disabled={shown === count - 1}
              onPress={() => turn(shown + 1)}
            />
          </View>
        )}
        {onSave && photo ? (
          <IconButton {...button} icon="download" label={t('download')} onPress={() => onSave(photo)} />
        ) : (
          <View style={styles.corner} />
        )}
      </Animated.View>
    </GestureHandlerRootView>
  );
}

/**
 * The names in double braces must match the keys that `nameOf` passes, in both languages.
 */
const words = {
  photo: { en: 'Photo {{number}} of {{count}}', id: 'Foto {{number}} dari {{count}}' },
  previous: { en: 'Previous photo', id: 'Foto sebelumnya' },
  next: { en: 'Next photo', id: 'Foto berikutnya' },
} satisfies Words;

/**
 * `corner` takes the place of the save button: without a third item, `space-between` would push
 * the arrows to the right edge. The `minWidth` of `number` keeps the arrows from shifting as the
 * digits change. `photo` has no `left` here, because each one gets its own from its index.
 */
const styles = StyleSheet.create({
  whole: { flex: 1 },
  ground: { ...StyleSheet.absoluteFill, backgroundColor: 'black' },
  photo: { position: 'absolute', top: 0 },
  middle: { position: 'absolute', top: '35%', left: 0, right: 0 },
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: space.xs,
    paddingBottom: space.l,
  },
  turning: { flexDirection: 'row', alignItems: 'center' },
  number: { ...type.body, color: color.white, minWidth: 36, textAlign: 'center' },
  corner: { width: 44 },
});
