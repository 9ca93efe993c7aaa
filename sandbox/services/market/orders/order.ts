import { idFrom, newId } from '../../../ids.ts';
import type { User } from '../../../people.ts';
import type { Address } from '../addresses.ts';
import type { Market } from '../state.ts';

/** The steps that an item takes by itself. */
export const steps = ['new', 'on shipping', 'delivered', 'completed'] as const;
export type ItemStatus = (typeof steps)[number] | 'cancelled' | 'failed';

export const CASH = 'Cash on delivery';

/** A number of pieces of one product, from one shop. */
export type OrderItem = {
  _id: string;
  /** The id of the cart's item: each can be bought only once. */
  cartItem: string;
  productId: string;
  variantId?: string;
  quantity: number;
  /** The price of one piece. */
  price: number;
  /** The product's record from the time of the order. */
  product: Record<string, unknown>;
  /** The seller's user name. */
  seller: string;
  shopName: string;
  status: ItemStatus;
  updatedAt: Date;
  /** The time of its next step. Items of old orders have none. */
  movesAt?: Date;
  /** The courier's number for the parcel. */
  refno?: string;
  /** The buyer has confirmed the arrival, and the shop has its money. */
  isSettled?: true;
};

/** An item of a cart as the apps read it. */
export type Goods = NonNullable<ReturnType<Market['itemRecordOf']>>;

export const itemOf = ({ _id, productId, variantId, quantity, price, product, shop }: Goods): OrderItem => ({
  _id: idFrom('order item', _id),
  cartItem: _id,
  productId,
  ...(variantId && { variantId }),
  quantity,
  price,
  product,
  seller: shop.username,
  shopName: shop.name,
  status: 'new',
  updatedAt: new Date(),
});

export type Order = {
  _id: string;
  buyer: string;
  createdAt: Date;
  paymentMode: string;
  items: OrderItem[];
  /** The courier's price, by the shop's name. */
  shipping: Record<string, number>;
  fee: number;
  address?: Address;
  /** The account that has paid, and gets the money back for cancelled items. */
  payer?: string;
  /** An offer that isn't accepted yet, or an order whose payment has failed. */
  state?: 'offer' | 'failed';
  /** Whether the order began as an offer. */
  isOffer?: true;
  /** The buyer has replaced this offer by a newer one. */
  isReplaced?: true;
};

/** An order that is paid in cash at the door. */
export const cashOrder = (buyer: User, goods: Goods): Order => ({
  _id: newId(),
  buyer: buyer.username,
  createdAt: new Date(),
  paymentMode: CASH,
  items: [itemOf(goods)],
  shipping: {},
  fee: 0,
});

export const isCash = ({ paymentMode }: Order) => paymentMode === CASH;

export const goodsOf = (items: readonly OrderItem[]) =>
  items.reduce((sum, { price, quantity }) => sum + price * quantity, 0);

export const shippingOf = ({ shipping }: Order) => Object.values(shipping).reduce((sum, price) => sum + price, 0);

export const priceOf = (order: Order) => goodsOf(order.items) + shippingOf(order) + order.fee;

const DAY = 86_400_000;
/** In milliseconds: buyers may complain for this long, then the shop gets its money. */
const COMPLETED_AFTER = 3 * DAY;
export const autoCompleteDateOf = ({ updatedAt }: OrderItem) => new Date(Number(updatedAt) + COMPLETED_AFTER);

/** The status of an order as a whole. */
function statusOf({ state, items }: Order): string {
  const open = items.find(({ status }) => status !== 'cancelled');
  return open ? (state ?? open.status) : 'cancelled';
}

type Told = { buyer?: User; seller: (username: string) => User | undefined; reviews: (productId: string) => object[] };

/** An order as the apps read it. */
export function orderRecord(order: Order, { buyer, seller, reviews }: Told) {
  const { _id, createdAt, paymentMode, items, fee, address, state } = order;
  return {
    _id,
    status: statusOf(order),
    ...(state === 'offer' && { paymentStatus: 'pending' }),
    paymentMode,
    address: address ? [address] : [],
    user: { name: buyer?.profile.name ?? '', phone: buyer?.phone ?? '' },
    price: goodsOf(items),
    adminFees: fee,
    totalServicePrice: shippingOf(order),
    totalPrice: priceOf(order),
    createdAt: createdAt.toISOString(),
    showCancelButton: !state && items.every(({ status }) => status === 'new'),
    remitTransactionInitiated: items.every(({ isSettled }) => isSettled),
    items: items.map(item => {
      const shop = seller(item.seller)?.shop;
      return {
        _id: item._id,
        status: item.status,
        product: { ...item.product, reviews: reviews(item.productId) },
        productId: item.productId,
        ...(item.variantId && { variantId: item.variantId }),
        price: item.price,
        quantity: item.quantity,
        shop: { name: item.shopName, phone: seller(item.seller)?.phone ?? '' },
        shopName: item.shopName,
        shop_account_type: shop?.shop_account_type ?? '',
        pickUpAddress: item.product.pickUpAddress,
        ...(item.refno && { refno: item.refno }),
        ...(item.status === 'delivered' && { autoCompleteDate: autoCompleteDateOf(item).toISOString() }),
        remitTransactionInitiated: item.isSettled ?? false,
        updatedAt: item.updatedAt.toISOString(),
      };
    }),
  };
}
