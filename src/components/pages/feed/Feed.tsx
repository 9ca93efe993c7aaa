/*
 * Draws the feed: a list of posts, the strip of followed people above it, a button for new posts
 * and the menu for writing. Each reply of the feed passes through heard, which checks it for the
 * user's name and marks the feed as loaded; that mark sets off the analytics event and the contact
 * step. The posts wait a moment for the user's own profile, because the strip is made from it.
 * Once posts are in view, the strip neither appears nor disappears under the user's eyes.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { Waiting } from '@/components/Layout/Waiting';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import type { Person } from '@/components/organism/people/person';
import { useOwnProfile } from '@/components/organism/people/useOwnProfile';
import { cardLookOf } from '@/components/organism/posts/cardLook';
import { PostCard } from '@/components/organism/posts/PostCard';
import { PostRows, PostSheet } from '@/components/organism/posts/PostRows';
import { sharePost } from '@/components/organism/posts/sharePost';
import { usePostActions } from '@/components/organism/posts/usePostActions';
import { SessionValidator } from '@/components/organism/session/SessionValidator';
import { Text } from '@/components/organism/Text';
import { SentrovaTracker } from '@/components/organism/tracing/SentrovaTracker';
import { useLate } from '@/components/organism/useLate';
import { useOnVisit } from '@/components/organism/useOnVisit';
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
import { FEED_MENU, FeedMenu } from './FeedMenu';
import { feedSource } from './feedSource';
import { StoriesStrip } from './StoriesStrip';
import { useUserName } from './UserNameModal';
import { useContactStep } from './useContactStep';
import { words } from './words';

/** In ms: how long the posts are hidden after a tap on "New Post". */
const AWAY = 1000;

/** In ms: how long the first posts wait for the row of people above them. */
const PATIENCE = 1000;

/** Holds back a change of `now` while the user would see things move. */
function useCalm(now: boolean, isSeen: boolean) {
  // Keeps what was last shown, together with whether the user could see it then.
  const [last, setLast] = useState({ shown: now, isSeen });
  // The old value holds only if the feed was in view before and still is. If the first followed
  // person arrives while posts are being read, false stays false; when the user leaves the page,
  // the value turns to true, and the strip is there on the way back.
  const shown = last.isSeen && isSeen ? last.shown : now;
  // Setting state while rendering makes React render again at once, before anything is drawn.
  // Without the comparison this would go on without end.
  if (shown !== last.shown || isSeen !== last.isSeen) setLast({ shown, isSeen });
  return shown;
}

/** The feed: the posts of all people whom the user can see. */
export function Feed({ route }: ScreenProps<'Feed'>) {
  const t = useText('kavelaFeed');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const from = route.params?.from;
  const wakesTracing = useTrait('tracingInTabs');
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  // Decides both whether the menu is drawn and whether the list leaves room for it below the last
  // post.
  const mayPost = useAppSelector(state => state.userData.userProfileType);
  const { isBlocked, following, isKnown } = useOwnProfile();
  const isFocused = useIsFocused();
  const [hasLoaded, setLoaded] = useState(false);
  /** The posts are hidden for a moment. */
  const [isAway, setAway] = useState(false);

  const { checkUserName, userNameModal } = useUserName();

  const postType = from === 'dua' ? 'dua' : 'normal';
  // Runs for every reply, but setting hasLoaded to true again changes nothing, so what depends on
  // it isn't set off a second time.
  const heard = (reply: unknown) => {
    checkUserName(reply);
    setLoaded(true);
  };
  // Posts are chosen for the reader's language.
  const language = useAppSelector(state => state.prefrences.language.language);
  // The second argument joins post type and language, so it differs as soon as either of them
  // does.
  const list = usePagedList(feedSource(postType, heard), `${postType} ${language}`);
  const { actions, sheets } = usePostActions(list, { postType });
  useOnVisit(() => void list.look());
  useArrivedLate(sharePost, () => void list.look());
  useContactStep(hasLoaded);
  // The first run comes before any reply and reports nothing. The event goes out once for as long
  // as the page stays mounted, however many replies follow.
  useEffect(() => {
    if (hasLoaded) reportEvent('open_kavela_feed');
  }, [hasLoaded]);

  // Ends the pause that a tap on "New Post" begins. The cleanup stops the timer if the page goes
  // away first.
  useEffect(() => {
    if (!isAway) return;
    const timer = setTimeout(() => setAway(false), AWAY);
    return () => clearTimeout(timer);
  }, [isAway]);

  // A profile that doesn't arrive must not keep the posts away for good: after PATIENCE they are
  // drawn without it.
  const isSlow = useLate(!isKnown, PATIENCE);
  // While this is false, PostRows is not mounted and the waiting view stands in its place, so
  // after a tap on "New Post" the rows are built anew.
  const isDrawn = (isKnown || isSlow) && !isAway;
  // The strip may change while the posts are hidden, the page is out of focus, the list is empty
  // or a refresh is running, since nothing that is being read would jump then.
  const hasStrip = useCalm(
    following.length > 0,
    isDrawn && isFocused && list.items.length > 0 && list.loading !== 'refresh',
  );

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
      {/* Comes before the posts, for keys and screen readers. */}
      {list.hasNews && !isAway && (
        <Pressable
          role="button"
          hitSlop={8}
          onPress={() => {
            // Hides the rows in the same step in which the new posts are asked for, so the list
            // isn't seen changing. The button goes too, as it needs isAway to be false.
            setAway(true);
            list.showNews();
          }}
          style={[styles.news, hasStrip && styles.lower, { backgroundColor: themeColor }]}
        >
          <Text style={styles.newsText}>New Post</Text>
        </Pressable>
      )}
      {isDrawn ? (
        <PostRows
          list={list}
          card={(post, isInView) => <PostCard post={post} actions={actions} isInView={isInView} />}
          // A card is drawn fastest with a post of the same kind of pictures.
          typeOf={post => cardLookOf(post).media}
          header={hasStrip ? <StoriesStrip people={following} onPress={openStory} /> : undefined}
          nothing={w('nothing')}
          below={mayPost ? FEED_MENU : 0}
        />
      ) : (
        <Waiting />
      )}
      {mayPost && <FeedMenu from={from} />}
    </PostSheet>
  );
}

/**
 * With the strip above the posts, lower moves the button from 70 down to 165, so that it stays
 * clear of the pictures of people.
 */
const styles = StyleSheet.create({
  // Over the first photo, where there is no name.
  news: {
    position: 'absolute',
    zIndex: 1,
    top: 70,
    alignSelf: 'center',
    height: 30,
    minWidth: 75,
    paddingHorizontal: space.s,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)',
  },
  lower: { top: 165 },
  newsText: { ...type.label, color: color.white },
});
