import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { NativeAdCard } from '@/components/organism/NativeAdCard';
import type { Person } from '@/components/organism/people/person';
import { lookOf } from '@/components/organism/posts/cardLook';
import { PostCard } from '@/components/organism/posts/PostCard';
import type { FeedPost } from '@/components/organism/posts/post';
import { type CardActions, usePostActions } from '@/components/organism/posts/usePostActions';
import { SessionValidator } from '@/components/organism/session/SessionValidator';
import { Text } from '@/components/organism/Text';
import { WalletUnavailableNotice } from '@/components/organism/wallet/WalletNotices';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { FeedMenu } from './FeedMenu';
import { feedSource } from './feedSource';
import { useInView, useIsInView } from './inView';
import { StoriesStrip } from './StoriesStrip';
import { useUserName } from './UserNameModal';
import { useContactStep } from './useContactStep';
import { useOwnProfile } from './useOwnProfile';
import { words } from './words';

/** Every so many rows an advertisement stands over the post. */
const AD_EVERY = 7;
const hasAd = (row: number) => row > 0 && row % AD_EVERY === 0;

/** How long the posts are gone after a tap on "New Post". */
const AWAY = 1000;

/** The posts of everybody whom the user can see. */
export function Feed({ route }: ScreenProps<'Feed'>) {
  const t = useText('kavelaFeed');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const from = route.params?.from;
  const mayPost = useAppSelector(state => state.userData.userProfileType);
  const { isBlocked, following } = useOwnProfile();
  const [news, setNews] = useState<'none' | 'there' | 'taken' | 'seen'>('none');
  const inView = useInView();

  const { checkUserName, userNameModal } = useUserName();

  const postType = from === 'dua' ? 'dua' : 'normal';
  const heard = (reply: unknown) => {
    checkUserName(reply);
    setNews(now => (now === 'none' ? 'there' : now));
  };
  const list = usePagedList(feedSource(postType, heard), postType);
  const { actions, sheets } = usePostActions(list, { postType });
  useRefreshInLanguage(list.refresh);
  const hasLoaded = news !== 'none';
  useContactStep(hasLoaded);
  useEffect(() => {
    if (hasLoaded) reportEvent('open_kavela_feed');
  }, [hasLoaded]);

  useEffect(() => {
    if (news !== 'taken') return;
    const timer = setTimeout(() => setNews('seen'), AWAY);
    return () => clearTimeout(timer);
  }, [news]);

  const openStory = (person: Person) => {
    reportEvent('open_kavela_story');
    actions.visit(person);
  };

  return (
    <View style={[styles.ground, { backgroundColor: themeColor }]}>
      <View style={styles.page}>
        {news === 'taken' ? (
          <Waiting />
        ) : (
          <PagedList
            list={list}
            ListHeaderComponent={<StoriesStrip people={following} onPress={openStory} />}
            row={(post, index) => (
              <>
                {hasAd(index) && <NativeAdCard />}
                <Row post={post} actions={actions} inView={inView} />
              </>
            )}
            // A card that showed photos is drawn anew with other photos in the least time.
            getItemType={post => lookOf(post).media}
            empty={<Text style={styles.nothing}>{w('nothing')}</Text>}
            viewabilityConfig={{ viewAreaCoveragePercentThreshold: 50, minimumViewTime: 250 }}
            onViewableItemsChanged={({ viewableItems: [first] }) => {
              if (!first) return;
              inView.set(first.item.postId);
              // Whoever reads on has seen them.
              if (first.index) setNews(now => (now === 'there' ? 'seen' : now));
            }}
          />
        )}
        {news === 'there' && (
          <Pressable
            role="button"
            hitSlop={8}
            onPress={() => setNews('taken')}
            style={[styles.news, { backgroundColor: themeColor }]}
          >
            <Text style={styles.newsText}>New Post</Text>
          </Pressable>
        )}
        {mayPost && <FeedMenu from={from} />}
      </View>
      <SessionValidator />
      {sheets}
      {userNameModal}
      {isBlocked && <WalletUnavailableNotice height messgae={t('customerCareMsg', settings.customerCare)} />}
    </View>
  );
}

type RowProps = { post: FeedPost; actions: CardActions; inView: ReturnType<typeof useInView> };

const Row = ({ post, actions, inView }: RowProps) => (
  <PostCard post={post} actions={actions} isInView={useIsInView(inView, post.postId)} />
);

/** Posts are chosen for the reader's language. */
function useRefreshInLanguage(refresh: () => void) {
  const language = useAppSelector(state => state.prefrences.language.language);
  const shown = useRef(language);
  useEffect(() => {
    if (shown.current !== language) refresh();
    shown.current = language;
  }, [language, refresh]);
}

const styles = StyleSheet.create({
  ground: { flex: 1 },
  page: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: radius.l,
    borderTopRightRadius: radius.l,
    backgroundColor: color.surface,
  },
  news: {
    position: 'absolute',
    top: 10,
    alignSelf: 'center',
    height: 30,
    minWidth: 75,
    paddingHorizontal: space.s,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)',
  },
  newsText: { ...type.label, color: color.white },
  nothing: { ...type.body, color: color.muted, textAlign: 'center', padding: space.xxl },
});
