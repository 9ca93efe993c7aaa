/*
 * Asks the user to confirm a repost, hands the post to `repost`, and tells how it ended: an alert
 * on success, `tellFailure` for every other outcome. The question and the sending run under two
 * keys of one `useBusy`, 'asking' around 'sharing', so `isReposting` leaves out the time in which
 * the question is open.
 */
import { tellFailure } from '@/api/tellFailure';
import { usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useBusy } from '../useBusy';
import type { FeedPost } from './post';
import { repost } from './sharePost';
import type { PostType } from './sharePostForm';

/** Shares somebody's post again, if the user really wants to. `repostIt` returns whether it is there. */
export function useRepost(postType?: PostType) {
  const { busy, busyWith } = useBusy();
  const page = usePage();
  const askAndShare = async (post: FeedPost) => {
    if (!(await page.ask({ title: 'Repost', text: 'Do you want to repost this?', no: 'No' }))) return false;
    const outcome = await busy(() => repost(post, postType), 'sharing');
    if (outcome?.is === 'done') alert('Success', 'Post was shared successfully!', [{ text: 'OK' }]);
    else if (outcome) tellFailure(outcome);
    return outcome?.is === 'done';
  };
  return {
    isReposting: busyWith.includes('sharing'),
    // Without an outcome from `busy`, nothing is told and the answer is false, as it is after a no
    // or a failure.
    repostIt: async (post: FeedPost) => (await busy(() => askAndShare(post), 'asking')) === true,
  };
}
