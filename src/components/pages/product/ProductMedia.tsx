/*
 * Puts a product's media in one long row and shows the part of it that fits the square. A drag
 * changes the shared value `at`, which moves both the row and the small marker below without
 * rendering again; a finished turn sets the state. Only the film on show plays and reports its
 * time, and that time makes the slider appear. Moving the slider sends a position back to the same
 * film.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { IconButton } from '@/components/organism/IconButton';
import { ListPicture } from '@/components/organism/ListPicture';
import type { Product } from '@/components/organism/market/product';
import { Slider } from '@/components/organism/Slider';
import { useTurnGesture } from '@/components/organism/useTurnGesture';
import { color, radius, space } from '@/config/theme';
import { Video } from '@/platform/video';
import { useWords } from '@/translations/words';
import { mediaOf } from './media';
import { words } from './words';

/** A product's photos and videos side by side, in a square. */
export function ProductMedia({ product, side }: { product: Product; side: number }) {
  const w = useWords(words);
  const media = mediaOf(product);
  const { length: count } = media;
  const [turned, setTurned] = useState(0);
  // The list can get shorter when the product loads again. With `turned` at 4 and three media left
  // this is 2, and with none it is 0.
  const shown = Math.min(turned, Math.max(0, count - 1));
  // One setting for all the films. Turning doesn't reset it, so the next film stays mute until the
  // button is pressed.
  const [isSilenced, setSilenced] = useState(false);
  /** The position and length of the video on show. */
  const [time, setTime] = useState({ at: 0, length: 0 });
  // The slider works in percent: at 15 of 60 seconds it stands at 25, and moving it to 50 asks for
  // second 30. The object is new each time, so asking for the same second twice is still a change.
  const [goTo, setGoTo] = useState<{ at: number }>();

  // The time and the goal belong to the film that was left. Kept, they would show a slider over a
  // photo or make the next film jump. A length of 0 hides the slider.
  const turn = (next: number) => {
    setTurned(next);
    setTime({ at: 0, length: 0 });
    setGoTo(undefined);
  };
  // Counted in media, not in pixels, and in between during a drag. At 1.5 with a side of 400, the
  // row is moved 600 to the left.
  const at = useSharedValue(0);
  const drag = useTurnGesture({ at, shown, count, width: side, onTurn: turn });
  const row = useAnimatedStyle(() => ({ transform: [{ translateX: -at.get() * side }] }));
  // The marker's width is its share of the track: with 4 media it is 25, and at the third one it
  // has moved by 2 * 25 = 50.
  const segment = TRACK / count;
  const bar = useAnimatedStyle(() => ({ transform: [{ translateX: at.get() * segment }] }));
  const box = { width: side, height: side };
  return (
    <View style={[styles.square, box]}>
      <GestureDetector gesture={drag}>
        <View style={box}>
          <Animated.View style={[box, row]}>
            {media.map(({ is, address }, place) => {
              // The films beside it get no listener and no goal, so they can't overwrite the time
              // on show or jump along.
              const isShown = place === shown;
              // Each medium has a fixed place in the row. With a side of 400, the third one starts
              // at 800.
              const style = [styles.medium, box, { left: place * side }];
              return is === 'film' ? (
                <Video
                  key={address}
                  source={address}
                  isPlaying={isShown}
                  isMuted={isSilenced}
                  repeats
                  onTime={isShown ? setTime : undefined}
                  goTo={isShown ? goTo : undefined}
                  onSilenced={() => setSilenced(true)}
                  style={style}
                />
              ) : (
                <View key={address} role="img" aria-label={w('photoOf', { number: place + 1, count })} style={style}>
                  <ListPicture uri={address} fit="contain" />
                </View>
              );
            })}
          </Animated.View>
        </View>
      </GestureDetector>
      {time.length > 0 && (
        <View style={styles.film}>
          <View style={styles.seek}>
            <Slider
              label={w('position')}
              value={Math.round((100 * time.at) / time.length)}
              valueText={w('seconds', { at: Math.round(time.at), length: Math.round(time.length) })}
              minimum={0}
              maximum={100}
              onChange={part => setGoTo({ at: (part / 100) * time.length })}
            />
          </View>
          {isSilenced && <IconButton icon="volume-off" label={w('soundOn')} onPress={() => setSilenced(false)} />}
        </View>
      )}
      {product.images.length > 1 && (
        <View style={styles.track} pointerEvents="none">
          <Animated.View style={[styles.segment, { width: segment }, bar]} />
        </View>
      )}
    </View>
  );
}

/**
 * The track's width, used for both the marker's steps and the style. It may stand below the
 * component, which reads it only when it renders.
 */
const TRACK = 100;

const styles = StyleSheet.create({
  square: { alignSelf: 'center', overflow: 'hidden', backgroundColor: color.ground },
  medium: { position: 'absolute', top: 0 },
  film: {
    position: 'absolute',
    left: space.l,
    right: space.l,
    // Above the discount in the corner.
    bottom: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
  },
  seek: { flex: 1 },
  track: {
    position: 'absolute',
    bottom: space.m,
    alignSelf: 'center',
    width: TRACK,
    height: 6,
    borderRadius: radius.round,
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
  },
  segment: { height: 6, borderRadius: radius.round, backgroundColor: color.muted },
});
