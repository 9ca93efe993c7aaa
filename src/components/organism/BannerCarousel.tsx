import { Image } from 'expo-image';
import { type ComponentRef, useEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { useEdition } from '@/config/edition';
import { radius } from '@/config/theme';

/** How long each banner stays. */
const TURN = 5000;

const sizes: Record<string, { height: number; fit: 'cover' | 'fill' }> = {
  vodadada: { height: 250, fit: 'cover' },
  larvento: { height: 170, fit: 'fill' },
};
const usual = { height: 220, fit: 'cover' } as const;

/** Banners that turn by themselves. They are pictures, not buttons. */
export function BannerCarousel({ items }: { items: readonly string[] }) {
  const { width } = useWindowDimensions();
  const { build } = useEdition();
  const { height, fit } = sizes[build] ?? usual;
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const [page, setPage] = useState(0);
  const shown = useRef(0);
  const share = 100 / items.length;

  const show = (next: number) => {
    shown.current = next;
    setPage(next);
  };

  useEffect(() => {
    const timer = setInterval(() => {
      const next = shown.current >= items.length - 1 ? 0 : shown.current + 1;
      shown.current = next;
      setPage(next);
      scroll.current?.scrollTo({ x: next * width, animated: true });
    }, TURN);
    return () => clearInterval(timer);
  }, [items.length, width]);

  // Only a swipe that has come to rest counts: while the list turns by itself its offsets lie in between.
  const settle = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const exact = nativeEvent.contentOffset.x / width;
    const nearest = Math.round(exact);
    if (Math.abs(exact - nearest) < 0.01 && nearest !== shown.current) show(nearest);
  };

  return (
    <View style={{ height }}>
      <ScrollView
        ref={scroll}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={50}
        onScroll={settle}
        onMomentumScrollEnd={settle}
      >
        {items.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a server may send one banner twice
          <View key={index} style={[styles.banner, { width: width - 20, height: height - 10 }]}>
            <Image source={item} style={styles.picture} contentFit={fit} alt="" />
          </View>
        ))}
      </ScrollView>
      <View style={styles.track} pointerEvents="none">
        <View style={[styles.bar, { width: `${share}%`, left: `${share * page}%` }]} />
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
