/*
 * Plays one post's video on repeat and tells single taps from double taps. The mute state lives in
 * the store, so a tap here changes it for whatever else reads it, and `onSilenced` from the player
 * writes to the same place. A sound icon lies over the video; its opacity is the only animated
 * value, faded out after mounting and shown again after each switch.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { color, space } from '@/config/theme';
import { hasNativeDriver } from '@/platform/os';
import { Video } from '@/platform/video';
import { setMute } from '@/store/preferences';
import { useAppDispatch, useAppSelector } from '@/store/store';
import { useWords } from '@/translations/words';
import { Icon } from '../Icon';
import { getThumbnailUrl, videoUrl } from './media';
import { isPortrait, type MediaItem } from './post';
import { words } from './words';

/** In ms: a second tap within this time belongs to the first. */
const DOUBLE = 300;

const fade = (opacity: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(opacity, { toValue, duration, useNativeDriver: hasNativeDriver });

type Props = { media: MediaItem; onDoubleTap: () => void };

/**
 * A video that plays again and again. A tap switches the sound of all videos on or off; a double tap is for its post.
 */
export function FeedVideo({ media, onDoubleTap }: Props) {
  const w = useWords(words);
  const isMuted = useAppSelector(state => state.stream.mute);
  const dispatch = useAppDispatch();
  // Starts at 1, so the icon is visible when the video appears; the effect below then fades it out
  // within half a second.
  const [opacity] = useState(() => new Animated.Value(1));
  // The timer of a first tap that still waits for a second one; `undefined` when no tap is
  // waiting.
  const tap = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    fade(opacity, 0, 500).start();
    // Without this, a tap just before unmounting would still switch the sound afterwards.
    return () => clearTimeout(tap.current);
  }, [opacity]);

  // The first tap does nothing yet but start a timer. Taps at 0 and 200 ms make one double tap and
  // leave the sound alone; taps at 0 and 400 ms are two single ones.
  const press = () => {
    if (tap.current) {
      clearTimeout(tap.current);
      tap.current = undefined;
      return onDoubleTap();
    }
    tap.current = setTimeout(() => {
      // Must be emptied once the time is up, or the next tap would count as the second of a pair.
      tap.current = undefined;
      dispatch(setMute(!isMuted));
      Animated.sequence([fade(opacity, 1, 100), fade(opacity, 0, 5000)]).start();
    }, DOUBLE);
  };

  return (
    <Pressable role="button" aria-label={w(isMuted ? 'soundOn' : 'soundOff')} onPress={press} style={styles.whole}>
      <Video
        source={videoUrl(media.name)}
        poster={getThumbnailUrl(media.name)}
        isPlaying
        isMuted={isMuted}
        repeats
        fit={isPortrait(media) ? 'cover' : 'contain'}
        onSilenced={() => dispatch(setMute(true))}
        style={styles.whole}
      />
      <Animated.View style={[styles.sound, { opacity }]}>
        <View style={styles.disc}>
          <Icon name={isMuted ? 'volume-off' : 'volume-high'} size={20} color={color.white} />
        </View>
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  whole: StyleSheet.absoluteFill,
  sound: { position: 'absolute', top: space.m, left: space.m, pointerEvents: 'none' },
  disc: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
});
