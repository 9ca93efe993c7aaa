/*
 * Waits for the news behind a spinner, then puts the board, banner, tabs and header bar together.
 * They are tied by one animated value: the scroll view writes its offset into it, and banner, tabs
 * and bar derive their movement, fading and colours from it.
 */
import { useState } from 'react';
import { ActivityIndicator, Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useReply } from '@/components/organism/loading/useReply';
import { askNews, readNews } from '@/components/organism/news';
import { SentrovaContactUploader } from '@/components/organism/tracing/SentrovaTracker';
import { useEdition } from '@/config/edition';
import { color } from '@/config/theme';
import { hasNativeDriver } from '@/platform/os';
import { Board } from './Board';
import { BAR, CommunityBanner, CommunityTabs, HeaderBar } from './CommunityHeader';

/** If the news can't be loaded, the board simply has none. */
const loadNews = () =>
  askNews().then(
    answer => readNews(answer) ?? [],
    () => [],
  );

/** The home of the community edition: a board under a picture that scrolls away and leaves the tabs standing. */
export function RasmolHome() {
  const { themeColor } = useEdition();
  const { top } = useSafeAreaInsets();
  const { data: news } = useReply(loadNews);
  // Made by an initializer function so that the same value lasts as long as the page. Scrolling
  // changes it without rendering the page again.
  const [scroll] = useState(() => new Animated.Value(0));
  const onScroll = Animated.event([{ nativeEvent: { contentOffset: { y: scroll } } }], {
    useNativeDriver: hasNativeDriver,
  });

  // An empty list is truthy and gets past this, so a failed request ends the spinner too.
  if (!news) {
    return (
      <View style={[styles.page, styles.loading, { backgroundColor: themeColor }]}>
        <ActivityIndicator size="large" color={color.white} />
      </View>
    );
  }
  // The sticky index counts the children of the scroll view from 0, so 1 means the tabs; a child
  // put in before them would stick instead. The heights must agree with the 140 of scrolling that
  // the header counts on: with a top inset of 40, the banner is 240 high and overlapped by 100, so
  // the tabs begin at 140. HeaderBar comes last to lie over the scrolling content.
  return (
    <View style={styles.page}>
      <SentrovaContactUploader />
      <Animated.ScrollView
        onScroll={onScroll}
        scrollEventThrottle={5}
        stickyHeaderIndices={[1]}
        bounces={false}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
      >
        <CommunityBanner scroll={scroll} height={200 + top} overlap={BAR + top} />
        <CommunityTabs scroll={scroll} top={BAR + top} />
        <Board news={news} />
      </Animated.ScrollView>
      <HeaderBar scroll={scroll} top={top} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  loading: { alignItems: 'center', justifyContent: 'center' },
});
