import { openPage, type Params } from '@/navigation/go';
import type { Order, OrderLine } from './order';
import { ownReview } from './sendReview';

/** Opens the page that reviews a line's product, with what the user has said of it before. */
export function openReview({ _id: orderId }: Order, product: OrderLine, more: Partial<Params<'Review'>> = {}) {
  const mine = ownReview(product);
  openPage('Review', { orderId, product, ...(mine && { comment: mine.comment, ratings: mine.stars }), ...more });
}
