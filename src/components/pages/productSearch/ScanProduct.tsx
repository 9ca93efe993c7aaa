/*
 * Shows a photo and the words recognised on it, each as a button that opens the product search
 * with that word. `useReply` runs `wordsFor` on the photo's Base64 data, and its loading, failure
 * and result states decide what stands below the picture. While it loads, `Sweep` moves over the
 * photo and the area for results stays empty.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import type { Picked } from '@/platform/imagePicker';
import { hasNativeDriver } from '@/platform/os';
import { useWords } from '@/translations/words';
import { wordsFor } from './ImageLabelService';
import { words } from './words';

/**
 * Milliseconds for one round of the band, across the window and back.
 */
const SWEEP = 2000;

export type ScannedPhoto = {
  /**
   * The `uri` is what the user sees and `base64` is what the recognition gets, so both must belong
   * to the same picture.
   */
  image: Pick<Picked, 'uri' | 'base64'>;
  /** Without it the minimart is searched. */
  from?: 'mall';
  mallName?: string;
};

/** Turns a photo into words, which can be searched for. */
export function ScanProduct({ route }: { route: { params: ScannedPhoto } }) {
  const { image, from, mallName = '' } = route.params;
  const w = useWords(words);
  // An empty list is an answer as well: `found` is then truthy, and the hint says that nothing was
  // found. The signal reaches both requests of `wordsFor`, so an abort ends whichever is running.
  const { data: found, isLoading, hasFailed, reload } = useReply(signal => wordsFor(image.base64, signal));
  // The search needs a half of the market in any case, so a missing `from` is passed on as
  // 'minimart'.
  const search = (searchText: string) =>
    openPage('ProductSearch', { searchText, from: from ? 'mall' : 'minimart', mallName });
  return (
    <View style={styles.page}>
      <View style={styles.photo}>
        <Picture source={{ uri: image.uri }} alt="" contentFit="contain" style={StyleSheet.absoluteFill} />
        {isLoading && <Sweep label={w('scanning')} />}
      </View>
      <ScrollView style={styles.page} contentContainerStyle={styles.result}>
        {!isLoading && hasFailed && <LoadFailure ground="light" onRetry={reload} />}
        {!isLoading && found && (
          <Text aria-live="polite" style={styles.hint}>
            {found.length > 0 ? ' Below are scan result, click to search product ' : w('nothingFound')}
          </Text>
        )}
        {!isLoading && (
          <View style={styles.words}>
            {found?.map((word, place) => (
              <Pressable
                // Two labels can have one translation.
                // biome-ignore lint/suspicious/noArrayIndexKey: the words never move
                key={place}
                role="button"
                onPress={() => search(word)}
                style={({ pressed }) => [styles.word, pressed && styles.pressed]}
              >
                <Text style={styles.wordText}>{word}</Text>
              </Pressable>
            ))}
          </View>
        )}
      </ScrollView>
    </View>
  );
}

/** A band that moves over the photo while it is being recognised. */
function Sweep({ label }: { label: string }) {
  const { themeColor } = useEdition();
  const { width } = useWindowDimensions();
  // Kept in state, so that a new render goes on with the same value and the band doesn't jump back
  // to its start.
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const sweep = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration: SWEEP,
        easing: Easing.linear,
        useNativeDriver: hasNativeDriver,
      }),
    );
    sweep.start();
    // The loop has no end of its own, so it must be stopped when the band is taken off the photo.
    return sweep.stop;
  }, [progress]);
  // One run from 0 to 1 covers both ways: at 0.25 the band is half a window to the right, at 0.5 a
  // whole one, at 0.75 half a window again. Both ends give 0, so the loop starts over without a
  // visible jump.
  const translateX = progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, width, 0] });
  return (
    <Animated.View
      role="progressbar"
      aria-label={label}
      style={[styles.sweep, { borderLeftColor: themeColor, transform: [{ translateX }] }]}
    />
  );
}

/**
 * The band travels a whole window width to the right, and `overflow: 'hidden'` on the photo cuts
 * off what leaves it.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  photo: { flex: 1, overflow: 'hidden', backgroundColor: color.ground },
  sweep: { ...StyleSheet.absoluteFill, borderLeftWidth: 5, backgroundColor: 'rgba(128, 128, 128, 0.5)' },
  result: { flexGrow: 1, padding: space.l, gap: space.l },
  hint: { ...type.body, color: color.muted, textAlign: 'center' },
  words: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  word: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: space.l,
    borderWidth: 1,
    borderColor: color.faint,
    borderRadius: radius.s,
  },
  pressed: { backgroundColor: color.ground },
  wordText: { ...type.body, color: color.text },
});
