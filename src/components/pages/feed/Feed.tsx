import { useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import type { Person } from '@/components/organism/people/person';
import { useOwnProfile } from '@/components/organism/people/useOwnProfile';
import { lookOf } from '@/components/organism/posts/cardLook';
import { PostCard } from '@/components/organism/posts/PostCard';
import { PostRows, PostSheet } from '@/components/organism/posts/PostRows';
import { usePostActions } from '@/components/organism/posts/usePostActions';
import { useRefreshInLanguage } from '@/components/organism/posts/useRefreshInLanguage';
import { SessionValidator } from '@/components/organism/session/SessionValidator';
import { Text } from '@/components/organism/Text';
import { SentrovaTracker } from '@/components/organism/tracing/SentrovaTracker';
import { WalletUnavailableNotice } from '@/components/organism/wallet/WalletNotices';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import type { ScreenProps } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { FeedMenu } from './FeedMenu';
import { feedSource } from './feedSource';
import { StoriesStrip } from './StoriesStrip';
import { useUserName } from './UserNameModal';
import { useContactStep } from './useContactStep';
import { words } from './words';

/** How long the posts are gone after a tap on "New Post". */
const AWAY = 1000;

/** The posts of everybody whom the user can see. */
export function Feed({ route }: ScreenProps<'Feed'>) {
  const t = useText('kavelaFeed');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const from = route.params?.from;
  const wakesTracing = useTrait('tracingInTabs');
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const mayPost = useAppSelector(state => state.userData.userProfileType);
  const { isBlocked, following } = useOwnProfile();
  const [news, setNews] = useState<'none' | 'there' | 'taken' | 'seen'>('none');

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
    <PostSheet
      above={
        <>
          <SessionValidator />
          {wakesTracing && !isLoggedIn && <SentrovaTracker />}
          {sheets}
          {userNameModal}
          {isBlocked && <WalletUnavailableNotice height messgae={t('customerCareMsg', settings.customerCare)} />}
        </>
      }
    >
      {news === 'taken' ? (
        <Waiting />
      ) : (
        <PostRows
          list={list}
          card={(post, isInView) => <PostCard post={post} actions={actions} isInView={isInView} />}
          // A card that showed photos is drawn anew with other photos in the least time.
          typeOf={post => lookOf(post).media}
          header={<StoriesStrip people={following} onPress={openStory} />}
          nothing={w('nothing')}
          // Whoever reads on has seen them.
          onFirst={row => row > 0 && setNews(now => (now === 'there' ? 'seen' : now))}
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
    </PostSheet>
  );
}

const styles = StyleSheet.create({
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
});
