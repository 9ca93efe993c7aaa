/*
 * Puts a post's card together from parts that share the post and its look through `ShownPost`, so
 * these needn't be passed to each part. Actions go down as props instead, already bound to this
 * post by `useCardActions`. The two small parts defined here, the menu button and the save button,
 * are handed as children to the head and the reaction bar.
 */
import { StyleSheet } from 'react-native';
import { color, space, type } from '@/config/theme';
import { useWords } from '@/translations/words';
import { IconButton } from '../IconButton';
import { Text } from '../Text';
import { Caption } from './Caption';
import { CardFrame } from './CardFrame';
import { CardMedia } from './CardMedia';
import { Age, Head, Likes, type PartProps, ReactionBar } from './CardParts';
import { Comments } from './Comments';
import { cardLookOf } from './cardLook';
import type { FeedPost } from './post';
import { ShownPost, useShownPost } from './shownPost';
import { useCardActions } from './useCardActions';
import type { CardActions } from './usePostActions';
import { words } from './words';

/**
 * The card holds no state of its own: a change to the post arrives as a new `post`.
 */
type Props = {
  post: FeedPost;
  actions: CardActions;
  /** The post's film or video may play. */
  isInView: boolean;
  /** The user comes from a chat with the author, so the author's name doesn't lead to their profile. */
  isFromChat?: boolean;
};

/** One post: its author, its pictures, and its comments and likes. */
export function PostCard({ post, actions, isInView, isFromChat }: Props) {
  const look = cardLookOf(post);
  // Its functions go straight to the buttons as `onPress`, so the parts never have to name the
  // post.
  const own = useCardActions(post, actions);
  return (
    <ShownPost value={{ post, look }}>
      <CardFrame label={look.from.name}>
        <Head actions={own} isFromChat={isFromChat}>
          <More actions={own} />
        </Head>
        <CardMedia actions={own} isInView={isInView} />
        <ReactionBar actions={own}>
          <Save actions={own} />
        </ReactionBar>
        <Likes actions={own} one="Like" />
        <Caption actions={own} />
        {post.showComments && <Comments actions={own} />}
        <Age />
      </CardFrame>
    </ShownPost>
  );
}

function More({ actions }: PartProps) {
  const w = useWords(words);
  return <IconButton icon="dots-horizontal" label={w('more')} onPress={actions.showOptions} />;
}

/**
 * Reads the post from the context, so it works only inside `ShownPost`. The icon and `isOn` both
 * follow `bookmark`, and so change together.
 */
function Save({ actions }: PartProps) {
  const w = useWords(words);
  const { post, look } = useShownPost();
  const { bookmark } = post.reactions;
  // A post with a source shows its name in place of the save button. This return stands below the
  // hooks because they must run in the same order on every render.
  if (look.source) return <Text numberOfLines={1} style={styles.source}>{`Source:${look.source}`}</Text>;
  return (
    <IconButton
      icon={bookmark ? 'bookmark' : 'bookmark-outline'}
      label={w('save')}
      isOn={bookmark}
      onPress={actions.save}
    />
  );
}

const styles = StyleSheet.create({
  source: { ...type.label, fontWeight: 'bold', color: color.text, paddingRight: space.s },
});
