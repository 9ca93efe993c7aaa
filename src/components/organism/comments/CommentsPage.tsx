/*
 * Joins the paged list of a post's comments with the field for another one. Sending, liking and
 * late arrivals all change the same `list`, so the rows show the result without loading again. A
 * text goes from the field through the comment box to `addComment`, and what that returns is added
 * to the list.
 */
import type { FlashListRef } from '@shopify/flash-list';
import { useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { color } from '@/config/theme';
import { AboveKeyboard } from '@/platform/keyboard';
import { useWords } from '@/translations/words';
import { EmptyNote } from '../EmptyNote';
import { PagedList } from '../loading/PagedList';
import { usePagedList } from '../loading/usePagedList';
import type { FeedPost, PostComment } from '../posts/post';
import { addComment, writeComment } from './addComment';
import { CommentField } from './CommentField';
import { CommentRow } from './CommentRow';
import { commentsOf } from './responses';
import type { Talk } from './talks';
import { useCommentActions } from './useCommentActions';
import { useCommentBox } from './useCommentBox';
import { words } from './words';

type Props = { talk: Talk; post: FeedPost };

/** All comments on a post, with the field to write another one. */
export const CommentsPage = (props: Props) => <Comments key={props.post.postId} {...props} />;

/**
 * Mounted anew for each post by the `key` above, because the comment box keeps the place of its
 * first render and would store a text under the wrong post.
 */
function Comments({ talk, post }: Props) {
  const w = useWords(words);
  const rows = useRef<FlashListRef<PostComment>>(null);
  const list = usePagedList(commentsOf(talk, post.postId));
  const { like, report } = useCommentActions(talk, post.postId, list);
  // The handler also has to cope with comments on other posts, hence the check of `postId`, and
  // with a missing `own`, where there is nothing to add.
  useArrivedLate(writeComment, ({ postId }, own) => {
    // A list that was loaded meanwhile has the comment already.
    if (postId === post.postId && own && !list.items.some(({ _id }) => _id === own._id)) list.add(own);
  });
  // A result of `false` makes the box bring the text back; the list, the keyboard and the scroll
  // position then stay as they are.
  const writing = useCommentBox(post.postId, async text => {
    // If the answer gets lost, the new comment is looked for among those that aren't known here.
    // The comments that came with the post are passed as well, since the list may not have loaded
    // yet; without them an older comment of the user with the same words could be taken for the
    // new one.
    const own = await addComment(talk, post, text, [...list.items, ...post.reactions.comments]);
    if (!own) return false;
    own.forEach(list.add);
    Keyboard.dismiss();
    rows.current?.scrollToTop({ animated: true });
    return true;
  });
  return (
    <AboveKeyboard style={styles.page}>
      <PagedList
        ref={rows}
        list={list}
        empty={<EmptyNote text={w('noComments')} />}
        row={comment => (
          <CommentRow
            comment={comment}
            language={talk.language}
            onLike={() => like(comment)}
            onReport={() => report(comment)}
          />
        )}
      />
      {/* Hidden, not removed, while the list loads: the text in it stays. */}
      <View style={[styles.footer, list.loading === 'first' && styles.hidden]}>
        <CommentField writing={writing} language={talk.language} />
      </View>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  footer: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: color.line },
  hidden: { display: 'none' },
});
