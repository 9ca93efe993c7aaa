import type { ReactElement } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { Button } from '../Button';
import { LoadFailure } from '../LoadFailure';
import { useReply } from '../loading/useReply';
import { Text } from '../Text';
import { type PostKind, postKinds } from './kinds';
import type { FeedPost } from './post';
import { postNow, type ShownBy } from './postNow';
import { type CardActions, usePostActions } from './usePostActions';

type Props<Post> = {
  postId: string;
  kind?: PostKind;
  from: ShownBy;
  read: (value: unknown) => Post | undefined;
  card: (post: Post, actions: CardActions) => ReactElement;
  /** The text for a post that the service doesn't show any more. */
  gone: string;
  onLeave: () => void;
};

/** One post on a page of its own. */
export function SinglePost<Post extends FeedPost>(props: Props<Post>) {
  const { postId, kind = postKinds.posts, from, read, card, gone, onLeave } = props;
  const load = async (signal: AbortSignal): Promise<{ post?: Post } | undefined> => {
    const now = await postNow(from, postId, signal);
    if (now === 'gone') return {};
    const post = read(now);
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
