import { text } from '@/api/read';
import { openPage, type Params } from '@/navigation/go';
import { store } from '@/store/store';
import type { OrderLine } from './order';

/** Opens the page that reviews a line's product, with what the user has said of it before. */
export function openReview(product: OrderLine, more: Partial<Params<'Review'>> = {}) {
  const me = text(store.getState().userData.user.username);
  const mine = product.reviews.find(({ username }) => username === me);
  openPage('Review', { product, ...(mine && { comment: mine.comment, ratings: mine.stars }), ...more });
}
