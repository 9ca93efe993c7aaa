import { LinearGradient } from 'expo-linear-gradient';
import { type ComponentRef, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { Gallery } from 'react-native-zoom-toolkit';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords, type Words } from '@/translations/words';
import { IconButton } from './IconButton';
import { LoadFailure } from './LoadFailure';
import { Picture } from './Picture';
import { Text } from './Text';

type Photo = { url: string };

export type PhotoGalleryProps = {
  photos: readonly Photo[];
  /** The place of the photo to begin with. */
  start?: number;
  onClose: () => void;
  /** Offers to save the photo on show. */
  onSave?: (photo: Photo) => void;
};

/** A photo pulled down this far, or this fast, is let go. */
const FAR = 90;
const FAST = 900;

export function PhotoGallery({ photos, start = 0, onClose, onSave }: PhotoGalleryProps) {
  const t = useText('app');
  const w = useWords(words);
  const { top } = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();
  const gallery = useRef<ComponentRef<typeof Gallery>>(null);
  const [shown, setShown] = useState(start);
  const [failed, setFailed] = useState<readonly number[]>([]);
  const [isLetGo, setLetGo] = useState(false);
  /** How far the photo is pulled from its place, and how far everything has sunk after it was let go. */
  const pulled = useSharedValue(0);
  const sunk = useSharedValue(0);

  const sink = useEffectEvent(() =>
    sunk.set(withTiming(height, { duration: 180 }, isDone => isDone && scheduleOnRN(onClose))),
  );
  useEffect(() => {
    if (isLetGo) sink();
  }, [isLetGo]);

  const ground = useAnimatedStyle(() => ({
    opacity: Math.max(0, 1 - Math.max(Math.abs(pulled.get()), sunk.get()) / (height / 2)),
  }));
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: sunk.get() }] }));
  const photo = photos[shown];
  return (
    <GestureHandlerRootView style={styles.whole}>
      <Animated.View style={[styles.ground, ground]} />
      <Animated.View style={[styles.whole, place]}>
        <Gallery
          ref={gallery}
          data={[...photos]}
          initialIndex={start}
          maxScale={4}
          gap={space.l}
          tapOnEdgeToItem={false}
          onIndexChange={setShown}
          onVerticalPull={({ translateY, released, velocityY }) => {
            'worklet';
            pulled.set(translateY);
            if (released && (translateY > FAR || (translateY > 0 && velocityY > FAST))) scheduleOnRN(setLetGo, true);
          }}
          renderItem={({ url }, index) =>
            failed.includes(index) ? (
              <View style={{ width, height }} />
            ) : (
              <ZoomedPhoto
                url={url}
                alt={w('photo', { number: index + 1, count: photos.length })}
                onError={() => setFailed(before => [...before, index])}
              />
            )
          }
        />
      </Animated.View>
      {failed.includes(shown) && (
        <View style={styles.failure} pointerEvents="box-none">
          <LoadFailure onRetry={() => setFailed(before => before.filter(index => index !== shown))} />
        </View>
      )}
      <Animated.View style={[styles.bar, { paddingTop: top + space.xs }, ground]}>
        <LinearGradient colors={['rgba(0, 0, 0, 0.6)', 'transparent']} style={StyleSheet.absoluteFill} />
        <IconButton icon="close" label={t('close')} color={color.white} onPress={onClose} />
        <View style={styles.middle}>
          {photos.length > 1 && (
            <>
              <IconButton
                icon="chevron-left"
                label={w('previous')}
                color={color.white}
                disabled={shown === 0}
                onPress={() => gallery.current?.setIndex(shown - 1)}
              />
              <Text
                aria-live="polite"
                aria-label={w('photo', { number: shown + 1, count: photos.length })}
                style={styles.number}
              >
                {shown + 1}/{photos.length}
              </Text>
              <IconButton
                icon="chevron-right"
                label={w('next')}
                color={color.white}
                disabled={shown === photos.length - 1}
                onPress={() => gallery.current?.setIndex(shown + 1)}
              />
            </>
          )}
        </View>
        {onSave && photo ? (
          <IconButton icon="download" label={t('download')} color={color.white} onPress={() => onSave(photo)} />
        ) : (
          <View style={styles.corner} />
        )}
      </Animated.View>
    </GestureHandlerRootView>
  );
}

type Size = { width: number; height: number };

/** As large as it can be without being cropped. */
const fitted = (photo: Size, box: Size): Size => {
  const scale = Math.min(box.width / photo.width, box.height / photo.height);
  return { width: photo.width * scale, height: photo.height * scale };
};

/** It has the very size of its photo, so that a zoomed one ends at its own edges. */
function ZoomedPhoto({ url, alt, onError }: { url: string; alt: string; onError: () => void }) {
  const box = useWindowDimensions();
  const [size, setSize] = useState<Size>();
  return (
    <View>
      <Picture
        source={url}
        alt={alt}
        contentFit="contain"
        // Zoomed in, all of its points are needed.
        allowDownscaling={false}
        onLoad={({ source }) => setSize(source)}
        onError={onError}
        style={size ? fitted(size, box) : box}
      />
      {!size && <ActivityIndicator size="large" color={color.white} style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const words = {
  photo: { en: 'Photo {{number}} of {{count}}', id: 'Foto {{number}} dari {{count}}' },
  previous: { en: 'Previous photo', id: 'Foto sebelumnya' },
  next: { en: 'Next photo', id: 'Foto berikutnya' },
} satisfies Words;

const styles = StyleSheet.create({
  whole: { flex: 1 },
  ground: { ...StyleSheet.absoluteFill, backgroundColor: 'black' },
  failure: { position: 'absolute', top: '35%', left: 0, right: 0 },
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
  middle: { flexDirection: 'row', alignItems: 'center' },
  number: { ...type.body, color: color.white, minWidth: 36, textAlign: 'center' },
  corner: { width: 44 },
});
