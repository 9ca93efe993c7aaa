/*
 * Turns a news item into a post of the user's own and sends it, with the questions and messages
 * around that. The checks run in a fixed order: signed in, not blocked, agreed. Only then is
 * anything sent.
 */
import { tellFailure } from '@/api/tellFailure';
import { useOwnProfile } from '@/components/organism/people/useOwnProfile';
import { type NewsPost, sourceOf } from '@/components/organism/posts/newsPost';
import { type NewPost, passOn } from '@/components/organism/posts/sharePost';
import { useBusy } from '@/components/organism/useBusy';
import { settings } from '@/config/settings';
import { replaceRoot, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';

/** The news item as a post of the user's own, with the marks by which the feed recognises shared news. */
export function newsSharing(news: NewsPost): NewPost {
  const { post_data, caption, newsTitle: title, newsLogo: sourceIcon } = news;
  // Undefined for an item without pictures. The post then has no photos, and newsDetails and
  // postId are undefined.
  const [first] = post_data;
  // The postId here is the first picture's _id, not the item's own postId, and the link is the
  // picture's too. The order of the fields shows in the JSON that is sent, which a test compares
  // as text.
  const customFields = {
    newsPost: true as const,
    source: sourceOf(news),
    newsDetails: first?.newsDetails,
    title,
    postId: first?._id,
    sourceIcon,
  };
  return { shows: { photos: post_data.slice(0, 1) }, caption, customFields };
}

/** Shares news in the feed, after asking the user. Guests are asked to sign in. */
export function useShareToFeed() {
  const t = useText('newsFeed');
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const { isBlocked } = useOwnProfile();
  const { busy, busyWith } = useBusy();
  const page = usePage();

  // Every early return leaves before passOn, so a guest, a blocked user or a refusal sends
  // nothing.
  const askAndShare = async (news: NewsPost) => {
    if (!isLoggedIn) {
      const signsIn = { title: t('loginRequired'), text: t('pleaseLogin'), yes: t('ok'), no: t('cancel') };
      if (await page.ask(signsIn)) page.move(() => replaceRoot('Auth'));
      return;
    }
    if (isBlocked) return alert('Error', t('customerCareMsg', settings.customerCare));
    if (!(await page.ask({ title: t('shareMsg'), text: t('continueMsg'), yes: t('yes'), no: t('cancel') }))) return;
    // The inner label 'sharing' covers the sending alone. The outcome can be undefined, and then
    // nothing is told.
    const outcome = await busy(() => passOn(newsSharing(news)), 'sharing');
    if (outcome?.is === 'done') alert(t('success'), t('successMsg'), [{ text: t('ok') }]);
    else if (outcome) tellFailure(outcome);
  };
  return {
    isSharing: busyWith.includes('sharing'),
    // The outer label 'asking' spans the questions too. As isSharing looks for 'sharing' only, the
    // loading cover doesn't lie over a question.
    shareToFeed: (news: NewsPost) => void busy(() => askAndShare(news), 'asking'),
  };
}
