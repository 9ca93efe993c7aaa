import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import type { Product } from '@/components/organism/market/product';
import { Picture } from '@/components/organism/Picture';
import { useTurnGesture } from '@/components/organism/useTurnGesture';
import { color, radius, space } from '@/config/theme';
import { Video } from '@/platform/video';
import { useWords } from '@/translations/words';
import { mediaOf } from './media';
import { words } from './words';

/** A product's photos and films side by side, in a square. */
export function ProductMedia({ product, side }: { product: Product; side: number }) {
  const w = useWords(words);
  const media = mediaOf(product);
  const { length: count } = media;
  const [turned, setTurned] = useState(0);
  const shown = Math.min(turned, Math.max(0, count - 1));
  const at = useSharedValue(0);
  const drag = useTurnGesture({ at, shown, count, width: side, onTurn: setTurned });
  const row = useAnimatedStyle(() => ({ transform: [{ translateX: -at.get() * side }] }));
  const segment = TRACK / count;
  const bar = useAnimatedStyle(() => ({ transform: [{ translateX: at.get() * segment }] }));
  const box = { width: side, height: side };
  return (
    <View style={[styles.square, box]}>
      <GestureDetector gesture={drag} touchAction="pan-y">
        <View style={box}>
          <Animated.View style={[box, row]}>
            {media.map(({ is, address }, place) => {
              const style = [styles.medium, box, { left: place * side }];
              if (is === 'film') {
                return (
                  <Video key={address} source={address} isPlaying={place === shown} repeats hasControls style={style} />
                );
              }
              const alt = w('photoOf', { number: place + 1, count });
              return <Picture key={address} source={address} alt={alt} contentFit="contain" style={style} />;
            })}
          </Animated.View>
        </View>
      </GestureDetector>
      {product.images.length > 1 && (
        <View style={styles.track} pointerEvents="none">
          <Animated.View style={[styles.segment, { width: segment }, bar]} />
        </View>
      )}
    </View>
  );
}

const TRACK = 100;

const styles = StyleSheet.create({
  square: { alignSelf: 'center', overflow: 'hidden', backgroundColor: color.ground },
  medium: { position: 'absolute', top: 0 },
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
