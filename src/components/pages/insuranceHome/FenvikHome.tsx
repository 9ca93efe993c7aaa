/*
 * Draws a home page from two server answers that are fetched together and shown only when both
 * have come. The load ends in one of three views below the balance: a spinner, the page itself, or
 * a failure notice whose retry runs the load again. A press on an entry goes through the rules of
 * `pressOf`, which only decide; the component then navigates, shows a message or asks for a
 * sign-in. The balance strip has its own state, so it stays in place whatever the page's load
 * does.
 */
import { ActivityIndicator, ImageBackground, ScrollView, StyleSheet, View } from 'react-native';
import { call } from '@/api/call';
import { at, isRecord, list, text } from '@/api/read';
import { BannerCarousel } from '@/components/organism/BannerCarousel';
import { CardStrip } from '@/components/organism/CardStrip';
import { IconGrid } from '@/components/organism/IconGrid';
import { Image } from '@/components/organism/Image';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { askNews, openNews, readNews } from '@/components/organism/news';
import { askToSignIn } from '@/components/organism/session/askToSignIn';
import { SessionValidator } from '@/components/organism/session/SessionValidator';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { BalanceLabel } from '@/components/organism/wallet/BalanceLabel';
import { lookIfOpen } from '@/components/organism/wallet/payments/lookIfOpen';
import { RefreshBalance } from '@/components/organism/wallet/RefreshBalance';
import { useBalance } from '@/components/organism/wallet/useBalance';
import { edition, useEdition } from '@/config/edition';
import { color, radius, space } from '@/config/theme';
import { navigate } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { pressOf } from './entryRules';

/**
 * Both requests start at once and share the signal, so one abort reaches both. `Promise.all`
 * rejects as soon as either fails, so there is never a page with news but no entries. Banner
 * addresses that come out empty are dropped, while entries keep their place even with an empty
 * name or link, because `pressOf` has a result for those too.
 */
async function loadPage(signal: AbortSignal) {
  const [answer, page] = await Promise.all([
    askNews({ signal }),
    call('social.getPageDetails', { signal, query: { appName: edition().variant } }),
  ]);
  // Throwing turns an answer without readable news into a failed load like any other. An empty
  // array is truthy and would pass.
  const news = readNews(answer);
  if (!news) throw new Error('The news answer has no news');
  return {
    news,
    banners: list(at(page, 'pageDetails', 'upperBannerUrls'))
      .map(text)
      .filter(Boolean),
    entries: list(at(page, 'pageDetails', 'prayerPageIcons'))
      .filter(isRecord)
      .map(({ name, icon, url }) => ({ name: text(name), icon: text(icon), url: text(url) })),
  };
}

/** The home of the insurance edition: the wallet's balance, the insurances, and news. */
export function FenvikHome() {
  const t = useText('FenvikHome');
  const { themeColor } = useEdition();
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const { data, isLoading, reload } = useReply(loadPage);
  // The promise is dropped on purpose with `void`: nothing on this page waits for its outcome.
  useOnVisit(() => void lookIfOpen());

  // The three kinds of result are told apart by the key they carry, which also narrows the type in
  // each branch. For example, "Polis Saya" pressed while signed out gives `{ signInFor: 'Polis
  // Saya' }`, has neither `open` nor `say`, and so ends in `askToSignIn('Polis Saya')`.
  const press = ({ name, url }: { name: string; url: string }) => {
    const action = pressOf({ name, url, isLoggedIn });
    if ('open' in action) navigate(action.open, action.params);
    else if ('say' in action) alert(action.say);
    else askToSignIn(action.signInFor);
  };

  return (
    <View style={[styles.page, { backgroundColor: themeColor }]}>
      <SessionValidator />
      <BalanceStrip />
      {isLoading ? (
        <ActivityIndicator size="large" color={color.white} style={styles.page} />
      ) : data ? (
        <ImageBackground
          source={require('@/resource/images/chat_backg.png')}
          resizeMode="repeat"
          style={styles.panel}
          imageStyle={styles.ground}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            {data.banners.length > 0 && <BannerCarousel items={data.banners} />}
            <IconGrid icons={data.entries} layout={{ columns: 4, spread: 'left', titleWidth: 80 }} onPress={press} />
            <CardStrip
              title={t('latestNews')}
              cards={data.news}
              onPress={openNews}
              more={{ label: t('more'), onPress: () => navigate('NewsFeed', { appNews: true }) }}
            />
          </ScrollView>
        </ImageBackground>
      ) : (
        <LoadFailure onRetry={reload} />
      )}
    </View>
  );
}

/**
 * While the balance is busy, a small spinner takes the place of the amount, and the "Rp" before it
 * stays.
 */
function BalanceStrip() {
  const { themeColor } = useEdition();
  const { amount, isBusy, refresh } = useBalance();
  return (
    <View style={styles.strip}>
      <Image source={require('@/resource/icons/ovra.png')} style={styles.logo} resizeMode="contain" alt="OVRA" />
      <BalanceLabel base="Rp" exponent={isBusy ? <ActivityIndicator size="small" color={themeColor} /> : amount} />
      <RefreshBalance refresh={refresh} />
    </View>
  );
}

/**
 * `page` serves both the root and the large spinner, which thereby fills the height left under the
 * strip. The radius of 20 stands in `panel` and in `ground`, for the box and for its background
 * image; change them together.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  strip: {
    alignSelf: 'center',
    // The balance keeps its width while it loads.
    minWidth: 200,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.s,
    marginVertical: space.s,
    paddingLeft: space.m,
    borderRadius: radius.round,
    backgroundColor: color.white,
  },
  logo: { width: 24, height: 18 },
  panel: {
    flex: 1,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    overflow: 'hidden',
    backgroundColor: color.surface,
  },
  ground: { borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  content: { paddingVertical: space.l, gap: space.l },
});
