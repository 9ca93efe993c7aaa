import { change } from '@/api/call';
import { store } from '@/store/store';
import type { FeedPost } from './post';

/** Tells the service that the user cares for the post's topic. Nobody waits for the answer. */
export function showInterest({ customFields: { category } }: FeedPost) {
  if (category && store.getState().auth.isLoggedIn) {
    change('social.saveBio', { body: { category } }).catch(() => undefined);
  }
}
