import { change } from '@/api/call';
import { onlyOnce } from '@/api/onlyOnce';
import { at, text } from '@/api/read';
import { store } from '@/store/store';
import { tellFailure } from '../loading/useChange';
import { commented, newerThan, talkedAbout } from '../posts/changes';
import { type FeedPost, type PostComment, readComments } from '../posts/post';
import { tellPages } from '../posts/postNews';
import { showInterest } from '../posts/showInterest';
import { commentsOf } from './responses';
import type { Talk } from './talks';

/** Remembers which comments were there before. */
const commentOnce = onlyOnce<readonly PostComment[]>();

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
  const me = text(store.getState().userData.user.username);
  const isIt = (other: PostComment) => other.from_user.username === me && other.comment.trim() === comment.trim();

  const outcome = await commentOnce([me, postId, comment].join(' '), {
    begin: () => known,
    async send() {
      const sent = await change(talk.comment, { body: { postId, comment } });
      // A "done" that doesn't bring the comments has to be looked up too.
      return sent.is === 'done' && allOf(sent.reply).length === 0 ? { is: 'unclear' } : sent;
    },
    async find(before) {
      const { ask, read } = commentsOf(talk, postId);
      const latest = read(await ask(1, [], new AbortController().signal));
      if (!latest) throw new Error('The reply has no comments');
      return newerThan(before, latest).some(isIt) ? latest : undefined;
    },
  });
  if (outcome.is === 'refused' || outcome.is === 'unclear') {
    tellFailure(outcome);
    return undefined;
  }

  showInterest(post);
  if (outcome.is === 'found') {
    tellPages(postId, other => talkedAbout(other, outcome.found));
    return outcome.found.find(isIt);
  }
  const comments = allOf(outcome.reply);
  tellPages(postId, other => commented(other, comments));
  return comments.at(-1);
}

/** The post's comments, the newest last. */
const allOf = (reply: unknown) => readComments(at(reply, 'comments'));
