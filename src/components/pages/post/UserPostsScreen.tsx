import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '@/api/call';
import { at } from '@/api/read';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { PostCard } from '@/components/organism/posts/PostCard';
import { type FeedPost, readPost } from '@/components/organism/posts/post';
import { usePostActions } from '@/components/organism/posts/usePostActions';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { type ScreenProps, signInFirst } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { words } from './words';

/** One post, for whoever comes from a link, a notification, a chat or a grid. */
export function UserPostsScreen({ navigation, route: { params } }: ScreenProps<'UserPostsScreen'>) {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  return (
    <View style={styles.page}>
      {isLoggedIn ? (
        <SinglePost key={params.postId} {...params} onLeave={navigation.goBack} />
      ) : (
        <LoginRequiredPrompt
          isAlert
          pressHandler={answer => (answer === 'Iya' ? signInFirst() : navigation.goBack())}
        />
      )}
    </View>
  );
}

type Props = { postId: string; fromChat?: boolean; onLeave: () => void };

/** With any other status a "no" is about something else, such as the user's session. */
const plain = [200, 404, 410];

/** The post, or that the service won't show it any more; nothing for an answer that says neither. */
async function load(postId: string, signal: AbortSignal): Promise<FeedPost | 'gone' | undefined> {
  const { status, reply } = await ask('social.postDetail', { query: { postId }, signal });
  const isShown = at(reply, 'success');
  if (isShown === true) return at(reply, 'post', 'isRemoved') === true ? 'gone' : readPost(at(reply, 'post'));
  return isShown === false && plain.includes(status) ? 'gone' : undefined;
}

function SinglePost({ postId, fromChat, onLeave }: Props) {
  const { data, isLoading, reload, edit } = useReply(signal => load(postId, signal));
  const post = data === 'gone' ? undefined : data;
  const { actions, sheets } = usePostActions(
    {
      items: post ? [post] : [],
      change: (id, change) => id === postId && edit(now => (now === 'gone' ? now : change(now))),
      remove: id => id === postId && onLeave(),
    },
    { isAlone: true },
  );

  if (data === 'gone') return <Gone onLeave={onLeave} />;
  if (!post) return isLoading ? <Waiting /> : <LoadFailure ground="light" onRetry={reload} />;
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false}>
        <PostCard post={post} actions={actions} isInView isFromChat={fromChat} />
      </ScrollView>
      {sheets}
    </>
  );
}

function Gone({ onLeave }: { onLeave: () => void }) {
  const t = useText('app');
  const w = useWords(words);
  return (
    <View style={styles.gone}>
      <Text role="status" style={styles.text}>
        {w('deleted')}
      </Text>
      <Button title={t('goBack')} look="outlined" onPress={onLeave} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  gone: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.xl },
  text: { ...type.heading, color: color.text, textAlign: 'center' },
});
