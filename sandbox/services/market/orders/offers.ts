/*
 * Lets buyers turn a cart item with an offered price into an order that waits for its seller, and
 * lets that seller decide. The waiting order lies in the order book with the state 'offer'; the
 * history reads it from there, and the seller's answer goes to the book's `accept` or `decline`.
 */
import { at, list, text } from '../../../../src/api/read.ts';
import type { User } from '../../../people.ts';
import type { Sandbox } from '../../../sandbox.ts';
import { no } from '../cart.ts';
import { isExpired, left, pieceOf } from '../products.ts';
import type { CartItem } from '../state.ts';
import type { OrderBook } from './OrderBook.ts';
import { cashOrder, type Order } from './order.ts';

const notForOffers = no('This offer can’t be made', 'Tawaran ini tidak dapat diajukan');
const decided = no('This offer was decided already', 'Tawaran ini sudah diputuskan');
const soldOut = no('There is nothing left to sell', 'Barangnya sudah habis');

/** Buyers' offers, and the sellers' answers. An accepted offer is paid at the door. */
export function offers({ answer, market }: Sandbox, now: () => OrderBook) {
  // The request must name exactly one item, and its price must match the offer stored in the cart
  // as text: "50000 " matches 50000, but "50,000" doesn't.
  answer('market.makeOffer', ({ me, body }) => {
    const wanted = at(body.items, 0);
    const item = market()
      .cartOf(me)
      .find(({ _id, offer }) => _id === text(at(wanted, '_id')) && String(offer) === text(at(wanted, 'price')).trim());
    const order = item && list(body.items).length === 1 && offerOf(item, me);
    if (!item || !order) return notForOffers;
    // A refusal has returned by now, so the item leaves the cart only when the book has the order.
    now().addOffer(order);
    market().removeItems(me, [item._id]);
    return {
      success: true,
      message: { en: 'Your offer was sent to the seller', id: 'Tawaranmu sudah dikirim ke penjual' },
    };
  });

  /** An order that the seller has still to accept; undefined for a product that takes no offers. */
  function offerOf(item: CartItem, buyer: User): Order | undefined {
    const product = market().productById(item.productId);
    // An item without a variant stands for the product's first one, and both the stock check and
    // the record use that same variant.
    const variantId = item.variantId ?? product?.variants[0]?._id;
    const piece = product && pieceOf(product, variantId);
    const goods = market().itemRecordOf({ ...item, variantId }, buyer);
    if (!product?.makeOffer || product.isRemoved || isExpired(product) || !piece || !goods) return undefined;
    // Stock is only compared here; it may be gone when the seller answers, which is why accepting
    // can still end in `soldOut`. Sellers can't make offers for their own goods.
    if (left(piece) < item.quantity || product.seller === buyer.username) return undefined;
    return { ...cashOrder(buyer, goods), state: 'offer' };
  }

  answer('market.biddingHistory', ({ me, body }) => ({
    success: true,
    orders: now()
      .offersFor(text(body.productId), me)
      .map(({ items }) => ({
        items: items.map(({ price, updatedAt }) => ({ price, updatedAt: updatedAt.toISOString() })),
      })),
  }));

  answer('market.updateOfferStatus', ({ me, body }) => {
    const order = now()
      .all()
      .find(({ _id }) => _id === text(body.orderId));
    // An unknown order gives undefined here and is refused just like another seller's, with the
    // same message.
    if (!order?.items.every(({ seller }) => seller === me.username))
      return no('There is no such offer', 'Tawaran tidak ditemukan');
    // A cancelled item counts as decided even while the order's state is still 'offer'.
    if (order.state !== 'offer' || order.items.some(({ status }) => status === 'cancelled')) return decided;
    if (body.status === 'reject') {
      now().decline(order);
      return { success: true, message: { en: 'Offer declined', id: 'Tawaran ditolak' } };
    }
    // Any other word changes nothing, and the offer stays open.
    if (body.status !== 'accept') return notForOffers;
    return now().accept(order) ? { success: true, message: { en: 'Offer accepted', id: 'Tawaran diterima' } } : soldOut;
  });
}
