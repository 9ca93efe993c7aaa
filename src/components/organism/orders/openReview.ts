import { openPage, type Params } from '@/navigation/go';
import type { Order, OrderItem } from './order';
import { ownReview } from './sendReview';

/** Opens the page that reviews an item's product, with what the user has said of it before. */
export function openReview({ _id: orderId }: Order, product: OrderItem, more: Partial<Params<'Review'>> = {}) {
  const mine = ownReview(product);
  openPage('Review', { orderId, product, ...(mine && { comment: mine.comment, ratings: mine.stars }), ...more });
}
