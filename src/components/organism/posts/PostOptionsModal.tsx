/*
 * Turns a table of entries into the menu of one post. Each entry names the group that gets it, and
 * the component works out which groups apply to this post and user. A tap only reports the entry's
 * name through `onChoose`; the parent carries it out and closes the menu by taking `post` away.
 */
import { Pressable, StyleSheet } from 'react-native';
import { color, type } from '@/config/theme';
import { type TextKey, useText } from '@/translations/useText';
import { ModaLoading } from '../ModaLoading';
import { Overlay } from '../Overlay';
import { Text } from '../Text';
import type { PostActionName } from './actions';
import type { FeedPost } from './post';

/**
 * `share` and `repost` aren't in the table of post actions, so whoever handles a choice must treat
 * them apart.
 */
export type PostOption = PostActionName | 'share' | 'repost';

type Entry = {
  /**
   * Also the React key of the row, so no two entries may have the same one.
   */
  does: PostOption;
  /** The users who get this entry; all, if left out. */
  for?: 'author' | 'others' | 'topic';
  text: (t: (key: TextKey<'optionModal'>) => string, post: FeedPost) => string;
};

/**
 * The menu shows the entries in this order.
 */
const entries: Entry[] = [
  { does: 'share', text: t => t('share') },
  { does: 'delete', for: 'author', text: t => t('deletePost') },
  {
    does: 'switchComments',
    for: 'author',
    // Names what the tap will do, not how things are: a post with open comments gets "Off".
    text: (t, { showComments }) => `${t('turn')} ${showComments ? 'Off' : 'On'} ${t('Commenting')}`,
  },
  { does: 'report', for: 'others', text: t => t('report') },
  { does: 'repost', for: 'others', text: t => t('rePost') },
  { does: 'hide', for: 'topic', text: t => t('hidePost') },
  {
    does: 'hideTopic',
    for: 'topic',
    text: (t, { customFields }) => `${t('NotInterestedIn')} ${customFields.category}`,
  },
  {
    does: 'hideSource',
    for: 'topic',
    text: (t, { customFields }) => `${t('NotinterestedSrc')} ${customFields.source ?? ''}`,
  },
];

type Props = {
  /** `undefined` closes the box. */
  post: FeedPost | undefined;
  /**
   * Compared with the post's `username` to tell whether the post is the user's own.
   */
  me: string;
  /** The post stands in a list from which it can be removed. */
  canHide: boolean;
  /**
   * Dims the entries and blocks taps on them, so no second action starts while one is running.
   */
  isBusy: boolean;
  isReposting: boolean;
  onChoose: (option: PostOption) => void;
  onDismiss: () => void;
};

/** The menu with all other things that can be done with a post. */
export function PostOptionsModal({ post, me, canHide, isBusy, isReposting, onChoose, onDismiss }: Props) {
  const t = useText('optionModal');
  const app = useText('app');
  const isOwn = post?.username === me;
  // The groups overlap: `topic` doesn't depend on the author. A stranger's post gets share, report
  // and repost; with a category, in a list that can hide it, the three topic entries are added,
  // which makes six.
  const shown = { author: isOwn, others: !isOwn, topic: canHide && !!post?.customFields.category };
  return (
    <Overlay isVisible={post !== undefined} onDismiss={onDismiss} label={app('menu')} style={styles.box}>
      {post &&
        entries
          .filter(entry => !entry.for || shown[entry.for])
          .map(({ does, text }) => (
            <Pressable
              key={does}
              role="button"
              disabled={isBusy}
              onPress={() => onChoose(does)}
              style={({ pressed }) => [styles.entry, pressed && styles.pressed, isBusy && styles.waiting]}
            >
              <Text style={styles.text} numberOfLines={1}>
                {text(t, post)}
              </Text>
            </Pressable>
          ))}
      <ModaLoading isVisible={isReposting} />
    </Overlay>
  );
}

const styles = StyleSheet.create({
  box: { width: '90%', maxWidth: 400, overflow: 'hidden' },
  entry: {
    minHeight: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.line,
  },
  pressed: { backgroundColor: color.ground },
  waiting: { opacity: 0.5 },
  text: { ...type.body, color: color.text },
});
