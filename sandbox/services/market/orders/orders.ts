/*
 * Registers the calls with which buyers and sellers list, cancel, confirm, track and review
 * orders, and control routes that show or change them by hand. One order book is shared by
 * checkout, offers and the handlers here. They are given now(), which moves the orders on before
 * it returns the book, so that checks run against current statuses. A handler looks up the order
 * or item, checks who is asking and how far the goods are, and then lets the book make the change.
 */
import { at, number, text } from '../../../../src/api/read.ts';
import { type Call, type CallAnswer, reply } from '../../../calls.ts';
import { newId } from '../../../ids.ts';
import type { User } from '../../../people.ts';
import type { Sandbox } from '../../../sandbox.ts';
import { no } from '../cart.ts';
import { listings } from '../listings.ts';
import { pageOf } from '../lists.ts';
import { checkout } from './checkout.ts';
import { firstOrders, pastOrders } from './firstOrders.ts';
import { OrderBook } from './OrderBook.ts';
import { offers } from './offers.ts';
import { cashOrder, type ItemStatus, isCash, type Order, type OrderItem, orderRecord, steps } from './order.ts';

/** The status for each filter of the order history. */
const filters: Record<string, ItemStatus> = {
  Cancelled: 'cancelled',
  'On process': 'new',
  'On shipping': 'on shipping',
  Arrived: 'delivered',
  Delivered: 'delivered',
  Completed: 'completed',
};

const unknown = no('There is no such order', 'Pesanan tidak ditemukan');
const notThere = no('This order hasn’t arrived yet', 'Pesanan ini belum sampai');
const tooLate = no('This order can no longer be cancelled', 'Pesanan ini sudah tidak bisa dibatalkan');
const updated = { success: true, message: 'Order updated successfully' };

/** A moment in Jakarta's time. */
const stampOf = (moment: Date) => new Date(Number(moment) + 7 * 3_600_000).toISOString().slice(0, 16).replace('T', ' ');

/** The journey of a parcel, as reported by the courier's stations. */
function journeyOf({ refno, status, updatedAt, product }: OrderItem) {
  const from = text(at(product, 'pickUpAddress', 0, 'city')) || 'Jakarta';
  const hour = 3_600_000;
  const events = [
    ['Picked up', from, 'Paket diambil dari penjual'],
    ['In transit', from, 'Paket berangkat ke kota tujuan'],
    ...(status === 'on shipping' ? [] : [['Delivered', 'Kota tujuan', 'Paket diterima']]),
  ];
  // The last event happens at updatedAt and each earlier one an hour before the next. With
  // updatedAt at 12:00 in Jakarta, a delivered parcel shows 10:00, 11:00 and 12:00; one still on
  // shipping has two events, at 11:00 and 12:00.
  return events.map(([Status, Station, Comment], n) => ({
    AWB: refno,
    TimeStamp: stampOf(new Date(Number(updatedAt) - (events.length - 1 - n) * hour)),
    Status,
    Station,
    Comment,
  }));
}

/** The market's orders, from the checkout until the goods have arrived and the shop has its money. */
export function orders(sandbox: Sandbox) {
  const { answer, control, users, market } = sandbox;
  const book = sandbox.state(() => {
    const first = new OrderBook(sandbox);
    first.addOld(firstOrders(users, market()));
    return first;
  });
  /** The orders in their current state. They progress only when somebody asks. */
  const now = () => {
    book().moveOn();
    return book();
  };
  // Moves the orders on every five seconds even when no call comes in. Without unref this timer
  // alone would keep the process running.
  setInterval(now, 5000).unref();
  checkout(sandbox, now);
  offers(sandbox, now);
  listings(sandbox, ({ _id }) => now().declineAllFor(_id));

  const recordOf = (order: Order) =>
    orderRecord(order, {
      buyer: users.byName(order.buyer),
      seller: users.byName,
      reviews: book().reviewsOf,
    });

  answer('market.orderList', ({ me, body }) => {
    const mine = now().of(me);
    if (body.isFilter !== true) return { success: true, orders: pageOf(mine, body).map(recordOf) };
    const name = text(body.name).toLowerCase();
    // A name that isn't in the table gives undefined, which fits no item, so the answer is an
    // empty list. If the call has no itemStatus, the status isn't compared at all.
    const status = filters[text(body.itemStatus)];
    // Here each item becomes a row of its own, and a page counts items instead of orders: an order
    // with three items gives three rows, and in each the items field holds one item, not a list.
    // An empty search name drops nothing.
    const rows = mine
      .map(recordOf)
      .flatMap(order => order.items.map(items => ({ ...order, items })))
      .filter(({ items }) => text(at(items.product, 'title')).toLowerCase().includes(name))
      .filter(({ items }) => !body.itemStatus || items.status === status);
    return { success: true, orders: pageOf(rows, body) };
  });

  answer('market.shopOrders', ({ me, body }) => {
    // An order can hold items of several shops, so the seller gets a copy with only their own
    // items, and the book's order stays whole. If none are theirs, some() is false for the empty
    // list and the order drops out.
    const sold = now()
      .all()
      .map(order => ({ ...order, items: order.items.filter(({ seller }) => seller === me.username) }))
      .filter(({ items }) => items.some(({ product }) => product.productsFrom === body.orderFor));
    return { success: true, orders: pageOf(sold.map(recordOf), body) };
  });

  /** The item that a call names, if the caller may use it. */
  type Found = { order: Order; item: OrderItem };
  // Searches the orders of all users, so isFor is what keeps a caller away from other people's
  // items. A missing order, an item of a different order and a refusal by isFor all give
  // undefined, and callers can't tell them apart.
  function find({ body }: Call, isFor: (found: Found) => boolean): Found | undefined {
    const order = now()
      .all()
      .find(({ _id }) => _id === text(body.orderId));
    const item = order?.items.find(({ _id }) => _id === text(body.itemId));
    return order && item && isFor({ order, item }) ? { order, item } : undefined;
  }
  const boughtBy =
    ({ username }: User) =>
    ({ order }: Found) =>
      order.buyer === username;

  answer('market.orderDetails', ({ me, query }) => {
    const order = now()
      .of(me)
      .find(({ _id }) => _id === query.orderId);
    return order ? { success: true, order: recordOf(order) } : unknown;
  });

  answer('market.cancelOrder', call => {
    const found = find(call, boughtBy(call.me));
    if (!found || call.body.status !== 'cancelled') return unknown;
    if (found.item.status !== 'new') return tooLate;
    book().cancel(found.order, [found.item]);
    return updated;
  });

  answer('market.cancelOrderMall', ({ me, body }) => {
    const order = now()
      .of(me)
      .find(({ _id }) => _id === text(body.orderId));
    if (!order) return unknown;
    if (!recordOf(order).showCancelButton) return tooLate;
    book().cancel(order, order.items);
    return updated;
  });

  /** Confirms an item's arrival; a second confirmation changes nothing. */
  function settle({ order, item }: Found): CallAnswer {
    // An item can be delivered and settled at the same time, so the status alone doesn't show that
    // the shop has been paid. The check of isSettled keeps a repeated confirmation from settling
    // the item twice.
    if (item.status !== 'delivered') return notThere;
    if (!item.isSettled) book().settle(order, item);
    return updated;
  }

  answer('market.codOrderComplete', call => {
    const found = find(call, boughtBy(call.me));
    return found && isCash(found.order) ? settle(found) : unknown;
  });

  answer('market.OrderStatus', call => {
    const found = find(call, ({ item }) => item.seller === call.me.username);
    if (!found || !isCash(found.order) || call.body.status !== 'delivered') return unknown;
    const { order, item } = found;
    if (item.status === 'cancelled') return no('This order was cancelled', 'Pesanan ini sudah dibatalkan');
    // Only items that haven't arrived yet are set. For one that is delivered or completed the call
    // just succeeds, so a repeated request can't set a completed item back to delivered.
    if (item.status === 'new' || item.status === 'on shipping') book().set(order, item, 'delivered');
    return updated;
  });

  /** The id of a confirmation, which is prepared first; it belongs to the item. */
  const inquiryOf = ({ order, item }: Found) => `${order._id}.${item._id}`;

  answer('market.remitInquiry', call => {
    const found = find(call, boughtBy(call.me));
    if (!found || isCash(found.order)) return unknown;
    if (found.item.status !== 'delivered') return notThere;
    if (found.item.isSettled) return no('The shop has its money already', 'Toko sudah menerima uangnya');
    return { success: true, inquiry: { inquiry: { idToken: inquiryOf(found) } } };
  });

  answer('market.remitPayment', call => {
    const found = find(call, boughtBy(call.me));
    // The inquiry isn't stored: its id is put together again from the order and the item and then
    // compared. For order a1 and item b2 it must be a1.b2.
    return found && !isCash(found.order) && call.body.inquiryId === inquiryOf(found) ? settle(found) : unknown;
  });

  answer('market.orderTarcking', ({ me, body }) => {
    const refno = text(body.refno);
    const item = now()
      .of(me)
      .flatMap(({ items }) => items)
      .find(each => refno && each.refno === refno);
    if (!item) return no('The courier doesn’t know this parcel', 'Kurir tidak mengenal paket ini');
    return { success: true, detail: { data: journeyOf(item) } };
  });

  answer('market.review', ({ me, body }) => {
    const productId = text(body.productId);
    // Missing stars count as 0, which passes the check below, while 6 or 4.5 stars or a comment of
    // 151 characters are refused.
    const stars = number(body.stars) ?? 0;
    const comment = text(body.comment);
    const isValid = Number.isInteger(stars) && stars >= 0 && stars <= 5 && comment.length <= 150;
    const hasIt = now()
      .of(me)
      .some(({ items }) =>
        items.some(item => item.productId === productId && ['delivered', 'completed'].includes(item.status)),
      );
    if (!isValid || !hasIt) return no('This can’t be reviewed', 'Ini tidak bisa diulas');
    book().review(productId, me, { stars, comment });
    return { success: true };
  });

  control('GET', '/sandbox/orders', () => Response.json(now().all().map(recordOf)));

  /** Moves an item on at once, lets somebody else buy, or gives a user a long order history in the mall. */
  control('POST', '/sandbox/orders', call => {
    const { body } = call;
    const wrong = (message: string) => reply(400, { success: false, message });
    // The fields of the body choose one of three uses: orderId sets an item's status, from with a
    // count adds past orders, and from with an item buys it or, with a price, makes an offer.
    if (body.orderId) {
      const found = find(call, () => true);
      const status = text(body.status) as ItemStatus;
      if (!found) return wrong('"orderId" and "itemId" name no item of an order');
      if (status !== 'cancelled' && !steps.some(step => step === status)) return wrong(`No status "${status}"`);
      book().set(found.order, found.item, status);
      return { success: true, order: recordOf(found.order) };
    }
    const buyer = users.byPhone(text(body.from));
    const count = number(body.count);
    if (buyer && count) {
      book().addOld(pastOrders(market(), { buyer, half: 'mall', count, hoursAgo: 1 }));
      return { success: true };
    }
    const product = market().productById(text(body.item));
    if (!buyer || !product) return wrong('"from" is a phone number, "item" the id of a product');
    const offer = number(body.price);
    const wanted = { _id: newId(), productId: product._id, variantId: product.variants[0]?._id, quantity: 1, offer };
    const goods = market().itemRecordOf(wanted, buyer);
    // A purchase takes its goods from the stock at once; an offer only asks whether they are
    // there. Both give a list of what is missing, so the order goes on only if that list is empty.
    const missing = offer === undefined ? market().takeFromStock([wanted]) : market().missingOf([wanted]);
    if (!goods || missing.length) return wrong('This product is sold out');
    const order: Order = { ...cashOrder(buyer, goods), ...(offer !== undefined && { state: 'offer' }) };
    if (offer !== undefined) book().addOffer(order);
    else book().add(order);
    return { success: true, order: recordOf(order) };
  });
}
