import type { Line, Story } from '../../../ledger.ts';
import type { User } from '../../../people.ts';
import type { Sandbox } from '../../../sandbox.ts';
import { digitsFrom } from '../../wallet/digits.ts';
import { outside } from '../../wallet/outside.ts';
import { fees } from '../../wallet/paying.ts';
import {
  autoCompleteDateOf,
  goodsOf,
  type ItemStatus,
  isCash,
  type Order,
  type OrderItem,
  priceOf,
  shippingOf,
  steps,
} from './order.ts';

/** The account for money that shops get once the goods have arrived. */
const held = 'market';
const courier = 'NCS';

/** In milliseconds: after this time an item takes its next step by itself. */
const STEP = 2 * 60_000;

const news: Partial<Record<ItemStatus, string>> = {
  'on shipping': 'Pesanan dikirim',
  delivered: 'Pesanan tiba',
  completed: 'Pesanan selesai',
  cancelled: 'Pesanan dibatalkan',
};

const titleOf = ({ product }: OrderItem) => String(product.title);

/** The accounts that share the money of an order, with their amounts. */
export const sharesOf = (order: Order): Record<string, number> => ({
  [held]: goodsOf(order.items),
  [courier]: shippingOf(order),
  [fees]: order.fee,
});

export type Review = { username: string; stars: number; comment: string };

/** All orders, with their progress and their money. */
export class OrderBook {
  #sandbox: Sandbox;
  #orders: Order[] = [];
  #reviews = new Map<string, Review[]>();

  constructor(sandbox: Sandbox) {
    this.#sandbox = sandbox;
  }

  /** All orders, the newest first. */
  all = (): Order[] =>
    this.#orders.filter(({ isReplaced }) => !isReplaced).sort((a, b) => Number(b.createdAt) - Number(a.createdAt));

  of = ({ username }: User): Order[] => this.all().filter(({ buyer }) => buyer === username);

  /** Whether this item of the buyer's cart was bought before. */
  has = (buyer: User, cartItem: string): boolean =>
    this.of(buyer).some(({ items }) => items.some(item => item.cartItem === cartItem));

  add(order: Order) {
    this.#orders.push(order);
    for (const item of order.items) {
      if (!order.state) item.movesAt = new Date(Number(order.createdAt) + STEP);
      this.#tell(item.seller, order.state ? 'Tawaran baru' : 'Pesanan baru', order, item);
    }
  }

  /** All offers that a user has made for a product, the oldest first. */
  offersFor = (productId: string, { username }: User): Order[] =>
    this.#orders
      .filter(({ buyer, isOffer, items }) => isOffer && buyer === username && items[0]?.productId === productId)
      .sort((a, b) => Number(a.createdAt) - Number(b.createdAt));

  #isOpen = ({ state, isReplaced, items }: Order) =>
    state === 'offer' && !isReplaced && items.every(({ status }) => status !== 'cancelled');

  /** Adds an offer. It replaces the buyer's earlier one for the same product. */
  addOffer(order: Order) {
    for (const former of this.#orders) {
      const isSame = former.buyer === order.buyer && former.items[0]?.productId === order.items[0]?.productId;
      if (isSame && this.#isOpen(former)) former.isReplaced = true;
    }
    this.add({ ...order, isOffer: true });
  }

  /** Turns an offer into an order, if the product is still in stock. */
  accept(order: Order): boolean {
    if (this.#sandbox.market().takeFromStock(order.items).length) return false;
    order.state = undefined;
    const at = new Date();
    for (const item of order.items) {
      Object.assign(item, { updatedAt: at, movesAt: new Date(Number(at) + STEP) });
      this.#tell(order.buyer, 'Tawaran diterima', order, item);
    }
    return true;
  }

  decline(order: Order) {
    for (const item of order.items) {
      Object.assign(item, { status: 'cancelled', updatedAt: new Date() });
      this.#tell(order.buyer, 'Tawaran ditolak', order, item);
    }
  }

  /** Declines all offers for a product that was withdrawn. */
  declineAllFor(productId: string) {
    for (const order of this.#orders)
      if (this.#isOpen(order) && order.items[0]?.productId === productId) this.decline(order);
  }

  /**
   * Adds orders of the past, which don't progress any more. Money that hasn't reached the shop yet is put into the
   * market's account.
   */
  addOld(orders: readonly Order[]) {
    this.#orders.push(...orders);
    for (const order of orders) {
      const waiting = order.items.filter(item => this.#isHeld(order, item));
      if (!waiting.length) continue;
      this.payFromOutside({ ...order, items: waiting }, 'Pesanan');
    }
  }

  /** Pays an order by card or bank. */
  payFromOutside(order: Order, title: string) {
    this.#move({ ...sharesOf(order), [outside]: -priceOf(order) }, { title, at: order.createdAt });
  }

  /** Lets all items take the steps that are due. */
  moveOn() {
    for (const order of this.#orders) {
      for (const item of order.items) {
        while (item.movesAt && item.movesAt <= new Date()) this.#step(order, item, item.movesAt);
      }
    }
  }

  #step(order: Order, item: OrderItem, at: Date) {
    const next = steps.find((_step, place) => steps[place - 1] === item.status);
    if (next) this.set(order, item, next, at);
    else item.movesAt = undefined;
  }

  /** Sets an item's status, when it progresses by itself or through its shop. */
  set(order: Order, item: OrderItem, status: ItemStatus, at = new Date()) {
    if (status === 'cancelled') return this.cancel(order, [item]);
    Object.assign(item, { status, updatedAt: at, movesAt: new Date(Number(at) + STEP) });
    if (status === 'on shipping' && !isCash(order)) item.refno = digitsFrom(`parcel ${item._id}`, 12);
    if (status === 'delivered') item.movesAt = autoCompleteDateOf(item);
    if (status === 'completed') this.#payShop(order, item);
    this.#tell(order.buyer, news[status], order, item);
  }

  /** The buyer confirms the arrival. The item keeps its status, so that it can still be reviewed. */
  settle(order: Order, item: OrderItem) {
    this.#payShop(order, item);
    item.isSettled = true;
    item.movesAt = undefined;
    this.#tell(item.seller, 'Pesanan diterima pembeli', order, item);
  }

  /**
   * Cancels items: goods go back into stock, and money to the buyer. The courier's money follows with a shop's last
   * item, the fee with the order's last.
   */
  cancel(order: Order, items: readonly OrderItem[]) {
    const back = items.filter(item => this.#isHeld(order, item));
    if (!order.state) this.#sandbox.market().putBack(items);
    for (const item of items) Object.assign(item, { status: 'cancelled', updatedAt: new Date(), movesAt: undefined });
    const open = order.items.filter(({ status }) => status !== 'cancelled').map(({ shopName }) => shopName);
    if (back.length) {
      const shops = new Set(back.map(({ shopName }) => shopName).filter(name => !open.includes(name)));
      const shipping = [...shops].reduce((sum, name) => sum + (order.shipping[name] ?? 0), 0);
      const shares = { [held]: -goodsOf(back), [courier]: -shipping, [fees]: open.length ? 0 : -order.fee };
      const sum = Object.values(shares).reduce((a, b) => a + b);
      this.#move({ ...shares, [order.payer ?? outside]: -sum }, { received: 'Dana pesanan kembali' });
    }
    for (const item of items) this.#tell(item.seller, news.cancelled, order, item);
  }

  reviewsOf = (productId: string): Review[] => this.#reviews.get(productId) ?? [];

  /** Adds a user's review of a product; a second one replaces the first. */
  review(productId: string, user: User, { stars, comment }: Omit<Review, 'username'>) {
    const { username } = user;
    const others = this.reviewsOf(productId).filter(review => review.username !== username);
    this.#reviews.set(productId, [...others, { username, stars, comment }]);
    this.#sandbox.market().review(productId, user, stars);
  }

  /** Whether an item was paid for, and its money is still with the market. */
  #isHeld = (order: Order, { status, isSettled }: OrderItem) =>
    !isCash(order) && !order.state && !isSettled && ['new', 'on shipping', 'delivered'].includes(status);

  #payShop(order: Order, item: OrderItem) {
    if (isCash(order) || item.isSettled) return;
    const owner = this.#sandbox.users.byName(item.seller);
    const amount = goodsOf([item]);
    const received = `Penjualan: ${titleOf(item)}`;
    this.#move({ [held]: -amount, [owner?.wallet?.ovraId ?? outside]: amount }, { received });
  }

  #move(shares: Record<string, number>, story: Story & { at?: Date }) {
    const lines: Line[] = Object.entries(shares).map(([account, amount]) => ({ account, amount }));
    this.#sandbox.money().move(
      lines.filter(({ amount }) => amount !== 0),
      story,
    );
  }

  #tell(username: string, title: string | undefined, { _id }: Order, item: OrderItem) {
    const user = this.#sandbox.users.byName(username);
    const message = `${titleOf(item)} (${item.quantity})`;
    if (user && title) this.#sandbox.phones.push(user, { type: 'order', title, message, orderId: _id });
  }
}
