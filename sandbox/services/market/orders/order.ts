import { idFrom, newId } from '../../../ids.ts';
import type { User } from '../../../people.ts';
import type { Address } from '../addresses.ts';
import type { Market } from '../state.ts';

/** What becomes of a line by itself, a step after the other. */
export const steps = ['new', 'on shipping', 'delivered', 'completed'] as const;
export type LineStatus = (typeof steps)[number] | 'cancelled' | 'failed';

export const CASH = 'Cash on delivery';

/** One kind of thing from one shop. */
export type OrderLine = {
  _id: string;
  /** The line of the cart that it was: a line is bought once. */
  cartLine: string;
  productId: string;
  variantId?: string;
  quantity: number;
  /** Of one piece. */
  price: number;
  /** The product as it was when it was ordered, as the apps read it. */
  product: Record<string, unknown>;
  /** The user whose shop sells it. */
  seller: string;
  shopName: string;
  status: LineStatus;
  updatedAt: Date;
  /** When it takes the next step by itself. What lies long ago stays as it is. */
  movesAt?: Date;
  /** The courier's number for the parcel. */
  refno?: string;
  /** The buyer has confirmed that it arrived, and the shop has its money. */
  isSettled?: true;
};

/** A line of a cart as the apps read it. */
export type Goods = NonNullable<ReturnType<Market['lineRecordOf']>>;

export const lineOf = ({ _id, productId, variantId, quantity, price, product, shop }: Goods): OrderLine => ({
  _id: idFrom('order line', _id),
  cartLine: _id,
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
  lines: OrderLine[];
  /** What the courier gets, by the shop's name. */
  shipping: Record<string, number>;
  fee: number;
  address?: Address;
  /** The account that paid, and gets back what is cancelled. */
  payer?: string;
  /** Something that isn't bought yet, or never was. */
  state?: 'offer' | 'failed';
  /** Whether the order began with the buyer's own price. */
  isOffer?: true;
  /** The buyer has offered something else since. */
  isReplaced?: true;
};

/** Something that is paid at the door. */
export const cashOrder = (buyer: User, goods: Goods): Order => ({
  _id: newId(),
  buyer: buyer.username,
  createdAt: new Date(),
  paymentMode: CASH,
  lines: [lineOf(goods)],
  shipping: {},
  fee: 0,
});

export const isCash = ({ paymentMode }: Order) => paymentMode === CASH;

export const goodsOf = (lines: readonly OrderLine[]) =>
  lines.reduce((sum, { price, quantity }) => sum + price * quantity, 0);

export const shippingOf = ({ shipping }: Order) => Object.values(shipping).reduce((sum, price) => sum + price, 0);

export const priceOf = (order: Order) => goodsOf(order.lines) + shippingOf(order) + order.fee;

const DAY = 86_400_000;
/** How long buyers may complain; then the shop gets its money. */
const COMPLETED_AFTER = 3 * DAY;
export const autoCompleteDateOf = ({ updatedAt }: OrderLine) => new Date(Number(updatedAt) + COMPLETED_AFTER);

/** What an order says as a whole. */
function statusOf({ state, lines }: Order): string {
  const open = lines.find(({ status }) => status !== 'cancelled');
  return open ? (state ?? open.status) : 'cancelled';
}

type Told = { buyer?: User; seller: (username: string) => User | undefined; reviews: (productId: string) => object[] };

/** An order as the apps read it. */
export function orderRecord(order: Order, { buyer, seller, reviews }: Told) {
  const { _id, createdAt, paymentMode, lines, fee, address, state } = order;
  return {
    _id,
    status: statusOf(order),
    ...(state === 'offer' && { paymentStatus: 'pending' }),
    paymentMode,
    address: address ? [address] : [],
    user: { name: buyer?.profile.name ?? '', phone: buyer?.phone ?? '' },
    price: goodsOf(lines),
    adminFees: fee,
    totalServicePrice: shippingOf(order),
    totalPrice: priceOf(order),
    createdAt: createdAt.toISOString(),
    showCancelButton: !state && lines.every(({ status }) => status === 'new'),
    remitTransactionInitiated: lines.every(({ isSettled }) => isSettled),
    items: lines.map(line => {
      const shop = seller(line.seller)?.shop;
      return {
        _id: line._id,
        status: line.status,
        product: { ...line.product, reviews: reviews(line.productId) },
        productId: line.productId,
        ...(line.variantId && { variantId: line.variantId }),
        price: line.price,
        quantity: line.quantity,
        shop: { name: line.shopName, phone: seller(line.seller)?.phone ?? '' },
        shopName: line.shopName,
        shop_account_type: shop?.shop_account_type ?? '',
        pickUpAddress: line.product.pickUpAddress,
        ...(line.refno && { refno: line.refno }),
        ...(line.status === 'delivered' && { autoCompleteDate: autoCompleteDateOf(line).toISOString() }),
        remitTransactionInitiated: line.isSettled ?? false,
        updatedAt: line.updatedAt.toISOString(),
      };
    }),
  };
}
