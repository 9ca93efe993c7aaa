import type { ReactElement } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask, type ReadEndpoint } from '@/api/call';
import { at } from '@/api/read';
import { Waiting } from '@/components/Layout/Waiting';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Button } from '../Button';
import { LoadFailure } from '../LoadFailure';
import { useReply } from '../loading/useReply';
import { Text } from '../Text';
import { type PostKind, postKinds } from './kinds';
import type { FeedPost } from './post';
import { type CardActions, usePostActions } from './usePostActions';

type Props<Post> = {
  postId: string;
  kind?: PostKind;
  /** Where it is asked for, and in which field of the reply it comes. */
  from: [name: ReadEndpoint, field: string];
  read: (value: unknown) => Post | undefined;
  card: (post: Post, actions: CardActions) => ReactElement;
  /** What is said when the service won't show it any more. */
  gone: string;
  onLeave: () => void;
};

/** With any other status a "no" is about something else, such as the user's session. */
const plain = [200, 404, 410];

/** One post on a page of its own. */
export function SinglePost<Post extends FeedPost>(props: Props<Post>) {
  const { postId, kind = postKinds.posts, from, read, card, gone, onLeave } = props;
  const [name, field] = from;
  /** Nothing for an answer that neither shows the post nor says that it is gone. */
  const load = async (signal: AbortSignal): Promise<{ post?: Post } | undefined> => {
    const { status, reply } = await ask(name, { query: { postId }, signal });
    const isShown = at(reply, 'success');
    if (isShown !== true) return isShown === false && plain.includes(status) ? {} : undefined;
    if (at(reply, field, 'isRemoved') === true) return {};
    const post = read(at(reply, field));
    return post && { post };
  };
  const { data, isLoading, reload, edit } = useReply(load);
  const post = data?.post;
  const { actions, sheets } = usePostActions(
    {
      items: post ? [post] : [],
      change: (id, change) => id === postId && edit(now => (now.post ? { post: change(now.post) } : now)),
      remove: id => id === postId && onLeave(),
    },
    { kind, isAlone: true },
  );

  if (!data) return isLoading ? <Waiting /> : <LoadFailure ground="light" onRetry={reload} />;
  if (!post) return <Gone onLeave={onLeave}>{gone}</Gone>;
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false}>{card(post, actions)}</ScrollView>
      {sheets}
    </>
  );
}

function Gone({ children, onLeave }: { children: string; onLeave: () => void }) {
  const t = useText('app');
  return (
    <View style={styles.gone}>
      <Text role="status" style={styles.text}>
        {children}
      </Text>
      <Button title={t('goBack')} look="outlined" onPress={onLeave} />
    </View>
  );
}

const styles = StyleSheet.create({
  gone: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.xl },
  text: { ...type.heading, color: color.text, textAlign: 'center' },
});
