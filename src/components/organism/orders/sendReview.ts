import { ownName } from '@/api/asker';
import { change } from '@/api/call';
import { once } from '@/api/once/once';
import { isTyped } from '@/api/once/same';
import { text } from '@/api/read';
import { store } from '@/store/store';
import { wordOf } from '@/translations/words';
import { loadOrder } from './loadOrder';
import type { OrderItem } from './order';
import { orderChanged } from './orderChanged';

type Written = {
  /** The order in which the product was bought. */
  orderId: string;
  productId: string;
  stars: number;
  comment: string;
};

const words = { own: { en: 'Your review', id: 'Ulasan Anda' } };

/** The user's own review of an item's product. */
export const ownReview = ({ reviews }: OrderItem, me = text(store.getState().userData.user.username)) =>
  reviews.find(({ username }) => username === me);

/** Each user has one review of a product: a newer one takes its place. */
export const sendReview = once<Written, ReturnType<typeof ownReview>>({
  name: 'review',
  what: () => wordOf(words, 'own'),
  subject: ({ productId }) => productId,
  repeat: 'sets',
  isOwn: true,
  send: ({ orderId: _, ...body }) => change('market.review', { body }),
  async look({ orderId, productId }) {
    const [me, { items }] = [ownName(), await loadOrder(orderId)];
    return items.filter(item => item.productId === productId).flatMap(item => ownReview(item, me) ?? [])[0];
  },
  says: (now, { stars, comment }) => now?.stars === stars && isTyped(now.comment, comment),
  // Orders show the reviews of their products.
  arrived: () => orderChanged.send(),
});
