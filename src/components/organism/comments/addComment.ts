import { ownName } from '@/api/asker';
import { ask, change } from '@/api/call';
import { once } from '@/api/once/once';
import { isTyped } from '@/api/once/same';
import { at } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { wordOf } from '@/translations/words';
import { newerThan, withComments, withNewerComments } from '../posts/changes';
import { type FeedPost, type PostComment, readComments } from '../posts/post';
import { tellPages } from '../posts/postEvents';
import { saysGone } from '../posts/postNow';
import { showInterest } from '../posts/showInterest';
import { commentsOf } from './responses';
import type { Talk } from './talks';
import { words } from './words';

type Written = { talk: Talk; postId: string; comment: string };
/** `newer`: all comments written since. */
type Found = PostComment & { id: string; newer: readonly PostComment[] };

/** The post's comments, the newest last. */
const allOf = (reply: unknown) => readComments(at(reply, 'comments'));

/** The search for the user's new comment ends after this many pages. */
const MOST_PAGES = 5;

/** The comments that aren't among `known`, the newest first. */
async function saidSince(known: readonly string[], talk: Talk, postId: string): Promise<readonly PostComment[]> {
  const { read, size } = commentsOf(talk, postId);
  const all: PostComment[] = [];
  for (let page = 1; page <= MOST_PAGES; page += 1) {
    const answer = await ask(talk.allComments, { query: { postId, page, pageLimit: size } });
    // A deleted post has no comments.
    if (saysGone(answer)) return [];
    const comments = read(answer.reply);
    if (!comments) throw new Error('The reply has no comments');
    all.push(...comments);
    if (known.length === 0 || comments.length < size || comments.some(({ _id }) => known.includes(_id))) break;
  }
  return newerThan(known, all);
}

export const writeComment = once<Written, Found>({
  name: 'comment',
  what: ({ comment }) => wordOf(words, 'own', { comment }),
  // Another text is another comment, and doesn't wait for this one.
  subject: ({ talk, postId, comment }) => `${talk.comment} ${postId} ${comment.trim()}`,
  repeat: 'adds',
  async send({ talk, postId, comment }) {
    const sent = await change(talk.comment, { body: { postId, comment } });
    // A "done" without the comments proves nothing, so it is looked up too.
    return sent.is === 'done' && allOf(sent.reply).length === 0 ? { is: 'unclear' } : sent;
  },
  async look({ talk, postId }, { before }) {
    const [me, newer] = [ownName(), await saidSince(before, talk, postId)];
    return newer
      .filter(({ from_user }) => from_user.username === me)
      .map(comment => ({ ...comment, id: comment._id, newer }));
  },
  says: (found, { comment }) => isTyped(found.comment, comment),
  arrived: ({ postId }, found) => found && tellPages(postId, post => withNewerComments(post, found.newer)),
});

/**
 * Writes a comment once, and shows it wherever the post stands. Returns the comments that its page can add; `undefined`
 * if it wasn't written, and then the user has been told. `known` are the comments that the page has.
 */
export async function addComment(
  talk: Talk,
  post: FeedPost,
  comment: string,
  known: readonly PostComment[],
): Promise<readonly PostComment[] | undefined> {
  const { postId } = post;
  const end = await writeComment({ talk, postId, comment }, { before: known.map(({ _id }) => _id) });
  if (end.is !== 'done') {
    tellFailure(end);
    return undefined;
  }
  showInterest(post);
  if (end.found) return [end.found];
  const comments = allOf(end.reply);
  if (comments.length > 0) tellPages(postId, other => withComments(other, comments));
  return comments.slice(-1);
}
