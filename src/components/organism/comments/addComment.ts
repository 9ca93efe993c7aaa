import { change } from '@/api/call';
import { once } from '@/api/once/once';
import { isTyped } from '@/api/once/same';
import { at, text } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { store } from '@/store/store';
import { wordOf } from '@/translations/words';
import { newerThan, withComments, withNewerComments } from '../posts/changes';
import { type FeedPost, type PostComment, readComments } from '../posts/post';
import { tellPages } from '../posts/postEvents';
import { showInterest } from '../posts/showInterest';
import { shortened } from '../scan/shortened';
import { commentsOf } from './responses';
import type { Talk } from './talks';
import { words } from './words';

type Written = { talk: Talk; postId: string; comment: string };
type Found = PostComment & { id: string; page: readonly PostComment[] };

const me = () => text(store.getState().userData.user.username);

/** The post's comments, the newest last. */
const allOf = (reply: unknown) => readComments(at(reply, 'comments'));

export const writeComment = once<Written, Found>({
  name: 'comment',
  what: ({ comment }) => wordOf(words, 'own', { comment: shortened(comment) }),
  subject: ({ talk, postId }) => `${talk.comment} ${postId}`,
  repeat: 'adds',
  async send({ talk, postId, comment }) {
    const sent = await change(talk.comment, { body: { postId, comment } });
    // A "done" that doesn't bring the comments has to be looked up too.
    return sent.is === 'done' && allOf(sent.reply).length === 0 ? { is: 'unclear' } : sent;
  },
  async look({ talk, postId }, { before }) {
    const { ask, read } = commentsOf(talk, postId);
    const page = read(await ask(1, [], new AbortController().signal));
    if (!page) throw new Error('The reply has no comments');
    return newerThan(before, page)
      .filter(({ from_user }) => from_user.username === me())
      .map(comment => ({ ...comment, id: comment._id, page }));
  },
  says: (found, { comment }) => isTyped(found.comment, comment),
  arrived: ({ postId }, found) => found && tellPages(postId, post => withNewerComments(post, found.page)),
});

/**
 * Writes a comment, once, and shows it wherever the post stands. Answers the comment; nothing when it isn't there, and
 * then the user has been told. `known` are the comments that the page has.
 */
export async function addComment(
  talk: Talk,
  post: FeedPost,
  comment: string,
  known: readonly PostComment[],
): Promise<PostComment | undefined> {
  const { postId } = post;
  const end = await writeComment({ talk, postId, comment }, { before: known.map(({ _id }) => _id) });
  if (end.is !== 'done') {
    tellFailure(end);
    return undefined;
  }
  showInterest(post);
  if (end.found) return end.found;
  const comments = allOf(end.reply);
  tellPages(postId, other => withComments(other, comments));
  return comments.at(-1);
}
