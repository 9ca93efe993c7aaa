/*
 * Carries out likes and reports for the rows of a comment list. Both go through `actOnComment`. A
 * like changes the list only after the service has confirmed it, so on a failure the row stays as
 * it is and the user is told. A like that is confirmed late reaches the list through
 * `useArrivedLate`.
 */
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { tellFailure } from '@/api/tellFailure';
import { usePage } from '@/navigation/go';
import { inSentence } from '@/translations/inSentence';
import { useText } from '@/translations/useText';
import { withLike } from '../posts/changes';
import type { PostComment } from '../posts/post';
import { thankFor } from '../posts/thankFor';
import { useBusy } from '../useBusy';
import { useLastTap } from '../useLastTap';
import { actOnComment } from './actOnComment';
import type { Talk } from './talks';

type CommentList = { change: (id: string, change: (comment: PostComment) => PostComment) => void };

/** Likes and reports other people's comments. */
export function useCommentActions(talk: Talk, postId: string, list: CommentList) {
  const { busy } = useBusy();
  const page = usePage();
  const tap = useLastTap();
  const t = useText('commentDetails', talk.language);

  useArrivedLate(actOnComment, ({ body: { commentId, reaction } }) => {
    // A report has no reaction, and changes nothing in the list.
    if (reaction) list.change(commentId, comment => withLike(comment, reaction === 'like'));
  });

  const setLike = async ({ _id, own_like }: PostComment) => {
    // The target is fixed before the request, and the same value is sent and then shown. A comment
    // with `own_like` true sends `unlike` and ends as not liked, even if its row has changed
    // meanwhile.
    const isLiked = !own_like;
    const body = { postId, commentId: _id, reaction: isLiked ? 'like' : 'unlike' } as const;
    const end = await actOnComment({ by: talk.reaction, body });
    if (end.is === 'done') list.change(_id, comment => withLike(comment, isLiked));
    else tellFailure(end);
  };
  const askAndReport = async ({ _id, from_user, comment }: PostComment) => {
    const text = `${t('reportComment')}\n\n${inSentence(from_user.data.name)}: ${inSentence(comment, 80)}`;
    // Nothing is sent until the user has agreed.
    if (!(await page.ask({ title: t('alert'), text, yes: t('yes'), no: t('no') }))) return;
    const end = await actOnComment({ by: talk.reportComment, body: { postId, commentId: _id } });
    if (end.is === 'done') thankFor(end.reply);
    else tellFailure(end);
  };
  return {
    like: (comment: PostComment) => tap(() => void busy(() => setLike(comment), comment._id)),
    // The prefix keeps a report apart from a like of the same comment: `busy` gets “report c1” for
    // one and “c1” for the other.
    report: (comment: PostComment) => void busy(() => askAndReport(comment), `report ${comment._id}`),
  };
}
