import { StatusBar } from 'expo-status-bar';
import { useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { shallowEqual } from 'react-redux';
import { RefreshScroll } from '@/components/Layout/RefreshScroll';
import { Waiting } from '@/components/Layout/Waiting';
import { BannerCarousel } from '@/components/organism/BannerCarousel';
import { CardStrip } from '@/components/organism/CardStrip';
import { firstRule } from '@/components/organism/firstRule';
import { IconGrid } from '@/components/organism/IconGrid';
import { Image } from '@/components/organism/Image';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { openNews, playVideo } from '@/components/organism/news';
import { chosenPlace } from '@/components/organism/prayer/places';
import type { PrayerName, Times } from '@/components/organism/prayer/prayers';
import { Spinner } from '@/components/organism/Spinner';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, pressedLine, radius, space, type } from '@/config/theme';
import { navigate } from '@/navigation/go';
import { useIsDrawn } from '@/platform/firstDrawing';
import { laterPart } from '@/platform/laterPart';
import { useAppSelector } from '@/store/store';
import type { PrayerPlace } from '@/store/user';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { Banner } from './Banner';
import { HadithBox } from './HadithBox';
import { HomeToolbar } from './HomeToolbar';
import { contentOf, type HomeContent, type HomeIcon } from './homeContent';
import type { BannerLink, Block, HomeSpec } from './homeSpec';
import { MuteDialog } from './MuteDialog';
import { PagedIconGrid } from './PagedIconGrid';
import { PlaceAndDate } from './PlaceAndDate';
import { PlanOffer } from './PlanOffer';
import { PANEL_OVERLAP, PrayerHeader } from './PrayerHeader';
import { web } from './pressRules';
import { SubMenuOverlay } from './SubMenuOverlay';
import { TimesStrip } from './TimesStrip';
import { useHome } from './useHome';
import { usePress } from './usePress';
import { words } from './words';

const HomeChecks = laterPart(async () => (await import('./HomeChecks')).HomeChecks);

/** The prayer home of an edition, as its record describes it. */
export function HomeScreen({ home }: { home: HomeSpec }) {
  const { themeColor } = useEdition();
  const { engine, isFocused, view, prayerDay, coming, stale, offersPlan, awaitsContent } = useHome(home);
  const content = contentOf(
    home.slots,
    useAppSelector(state => state.cacheData.prayerData),
  );
  const { press, isFetching, menu, closeMenu } = usePress(home);
  const isDrawn = useIsDrawn();
  const [isMuting, setIsMuting] = useState(false);
  const { top } = useSafeAreaInsets();
  // The sections below the first are drawn once it is on screen.
  const first = home.blocks.slice(0, 1);
  const blocks = useDeferredValue(isDrawn ? home.blocks : first, first);

  const openFromMenu = (url: string) => {
    closeMenu();
    press(web(url));
  };

  return (
    <View style={[styles.page, { backgroundColor: themeColor }]}>
      {isDrawn && <HomeChecks isHomeThere={view === 'home'} />}
      {isFocused && <StatusBar style={home.head.dark ? 'dark' : 'light'} />}
      {home.head.dark && <View style={[styles.status, { height: top }]} />}
      {isFetching && home.documents.showsDownload && <ModaLoading isVisible desc="Downloading file..." />}
      {view === 'loading' && <Spinner size="large" color={color.white} style={styles.page} />}
      {view === 'failed' && <LoadFailure onRetry={engine.refresh} />}
      {view !== 'home' && <HomeToolbar head={home.head} />}
      {view === 'home' && coming && prayerDay && (
        <RefreshScroll
          onRefresh={engine.refresh}
          showsVerticalScrollIndicator={false}
          overScrollMode="never"
          contentContainerStyle={styles.content}
        >
          {isDrawn && (
            <MuteDialog engine={engine} coming={coming} isVisible={isMuting} onClose={() => setIsMuting(false)} />
          )}
          <PrayerHeader
            home={home}
            engine={engine}
            coming={coming}
            backgrounds={prayerDay.backgrounds}
            onMute={() => setIsMuting(true)}
          />
          <View style={styles.panel}>
            <Image source={require('@/resource/images/chat_backg.png')} resizeMode="repeat" style={styles.ground} />
            {stale && <SavedTimes place={prayerDay.place} onRetry={engine.refresh} />}
            <PlaceAndDate home={home} prayerDay={prayerDay} isNewest={!stale} />
            {blocks.map(block => (
              <Section
                key={typeof block === 'string' ? block : `${block.link} ${block.height}`}
                block={block}
                home={home}
                content={content}
                isAwaited={awaitsContent}
                times={prayerDay.times}
                coming={coming.name}
                onIcon={icon => press(firstRule(home.press, icon))}
                onBanner={link => press(web(settings.links[link] ?? ''))}
              />
            ))}
          </View>
        </RefreshScroll>
      )}
      {menu && <SubMenuOverlay icon={menu} onClose={closeMenu} openWebView={openFromMenu} />}
      {offersPlan && <PlanOffer />}
    </View>
  );
}

/** Says that the times are old, and for which place new ones are still awaited. */
function SavedTimes({ place, onRetry }: { place: PrayerPlace; onRetry: () => void }) {
  const t = useText('app');
  const word = useWords(words);
  const { name, spot } = useAppSelector(chosenPlace, shallowEqual);
  return (
    <View role="status" style={styles.saved}>
      <Text style={styles.savedText}>
        {spot === place.spot ? t('savedTimes') : word('noTimesFor', { place: name })}
      </Text>
      <Text role="button" onPress={onRetry} style={[styles.savedText, styles.retry]}>
        {t('tryAgain')}
      </Text>
    </View>
  );
}

type SectionProps = {
  block: Block;
  home: HomeSpec;
  content: HomeContent;
  isAwaited: boolean;
  times: Times;
  coming: PrayerName;
  onIcon: (icon: HomeIcon) => void;
  onBanner: (link: BannerLink) => void;
};

function Section({ block, home, content, isAwaited, times, coming, onIcon, onBanner }: SectionProps) {
  const t = useText('novaren');
  if (typeof block === 'object') return <Banner row={block} pictures={content.lowerBanners} onPress={onBanner} />;
  switch (block) {
    case 'times':
      return <TimesStrip home={home} times={times} coming={coming} />;
    case 'icons':
      return <Icons home={home} icons={content.icons} onPress={onIcon} />;
    case 'carousel':
      if (isAwaited) return <AwaitedContent />;
      return content.upperBanners.length > 0 && <BannerCarousel items={content.upperBanners} {...home.carousel} />;
    case 'hadith':
      return <HadithBox thought={content.thought} />;
    case 'news':
      return (
        <CardStrip
          title={t('latestNews')}
          cards={content.news}
          onPress={openNews}
          more={{
            label: home.moreNews === 'goToNews' ? 'Go to news ' : t('more'),
            hasArrow: home.moreNews === 'goToNews',
            onPress: () => navigate('NewsFeed', { appNews: true }),
          }}
        />
      );
    case 'videos':
      return (
        <CardStrip
          title={t(home.videoTitle)}
          cards={content.videos}
          onPress={playVideo}
          more={{ label: t('more'), onPress: () => navigate('VideoListScreen', { appNews: true }) }}
        />
      );
  }
}

/** Keeps the room of the icons and the banners, so that the news below doesn't move when they come. */
const AwaitedContent = () => (
  <View style={styles.awaited}>
    <Waiting />
  </View>
);

function Icons({ home, icons, onPress }: { home: HomeSpec; icons: HomeIcon[]; onPress: (icon: HomeIcon) => void }) {
  if (home.fixedIcons) {
    const nowhere = { icon: '', url: '', fileUrl: '', details: [] };
    const fixed = home.fixedIcons.map(icon => ({ ...nowhere, ...icon }));
    return <IconGrid icons={fixed} layout={home.icons} onPress={onPress} />;
  }
  if (icons.length === 0) return null;
  if (home.pagedIcons) return <PagedIconGrid icons={icons} layout={home.icons} onPress={onPress} />;
  return <IconGrid icons={icons} layout={home.icons} onPress={onPress} />;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  /** Keeps the phone's status bar readable over a bright picture. */
  status: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, backgroundColor: '#d0d0d0' },
  content: { flexGrow: 1 },
  panel: {
    flexGrow: 1,
    marginTop: -PANEL_OVERLAP,
    paddingTop: space.m,
    paddingBottom: space.xl,
    gap: space.l,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    overflow: 'hidden',
    backgroundColor: color.surface,
  },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', opacity: 0.6 },
  awaited: { height: 480 },
  saved: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.m,
    marginHorizontal: 10,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: radius.m,
    backgroundColor: '#fff6df',
  },
  savedText: { ...type.label, color: color.text, flexShrink: 1 },
  retry: { fontWeight: '700', textDecorationLine: 'underline', flexShrink: 0, ...pressedLine },
});
