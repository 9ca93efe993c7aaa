import { openPage, type Params } from '@/navigation/go';
import type { Order, OrderItem } from './order';
import { ownReview } from './sendReview';

/** Opens the page for reviewing an item's product, with the user's former review in it. */
export function openReview({ _id: orderId }: Order, product: OrderItem, more: Partial<Params<'Review'>> = {}) {
  const mine = ownReview(product);
  openPage('Review', { orderId, product, ...(mine && { comment: mine.comment, ratings: mine.stars }), ...more });
}
