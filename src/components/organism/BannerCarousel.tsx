import { useIsFocused } from '@react-navigation/native';
import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { Animated, type ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { radius } from '@/config/theme';
import { hasNativeDriver } from '@/platform/os';
import { useText } from '@/translations/useText';
import { Picture } from './Picture';

/** How long each banner stays. */
const TURN = 5000;

type Props = {
  items: readonly string[];
  height?: number;
  /** Whether pictures of other measures are cropped or stretched. */
  fit?: 'cover' | 'fill';
};

/**
 * Banners that turn by themselves while their page is in front. They are pictures, not buttons, and the service sends
 * no text that describes them.
 */
export function BannerCarousel({ items, height = 220, fit = 'cover' }: Props) {
  const t = useText('app');
  const { width } = useWindowDimensions();
  const isFocused = useIsFocused();
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const page = useRef(0);
  const [scroll] = useState(() => new Animated.Value(0));
  const onScroll = Animated.event([{ nativeEvent: { contentOffset: { x: scroll } } }], {
    useNativeDriver: hasNativeDriver,
  });
  const share = 100 / items.length;
  const place = scroll.interpolate({ inputRange: [0, width], outputRange: [0, share] });

  useEffect(() => {
    const listener = scroll.addListener(({ value }) => {
      page.current = Math.round(value / width);
    });
    return () => scroll.removeListener(listener);
  }, [scroll, width]);

  useEffect(() => {
    if (!isFocused) return;
    const timer = setInterval(() => {
      const next = page.current < items.length - 1 ? page.current + 1 : 0;
      list.current?.scrollTo({ x: next * width, animated: true });
    }, TURN);
    return () => clearInterval(timer);
  }, [isFocused, items.length, width]);

  return (
    <View style={{ height }}>
      <Animated.ScrollView
        ref={list}
        horizontal
        // The strip has no buttons, so it takes the keyboard's focus itself.
        tabIndex={0}
        role="group"
        aria-label={t('announcement')}
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={16}
        onScroll={onScroll}
      >
        {items.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a server may send one banner twice
          <View key={index} style={[styles.banner, { width: width - 20, height: height - 10 }]}>
            <Picture source={item} style={styles.picture} contentFit={fit} alt={`${t('announcement')} ${index + 1}`} />
          </View>
        ))}
      </Animated.ScrollView>
      <View style={styles.track} pointerEvents="none">
        <Animated.View style={[styles.bar, { width: share, transform: [{ translateX: place }] }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    marginHorizontal: 10,
    borderRadius: radius.l,
    backgroundColor: '#dcdcdc',
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.18)',
  },
  picture: { width: '100%', height: '100%', borderRadius: radius.l },
  /** Leaves the bar 100 to move in. */
  track: {
    position: 'absolute',
    bottom: 20,
    alignSelf: 'center',
    width: 105,
    padding: 2,
    borderWidth: 0.5,
    borderColor: 'white',
    borderRadius: radius.l,
    backgroundColor: 'rgba(0, 0, 0, 0.18)',
  },
  bar: { height: 6, borderRadius: 3, backgroundColor: 'white' },
});
