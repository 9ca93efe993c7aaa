import dayjs from 'dayjs';
import { at, isRecord, list, number, record, text } from '@/api/read';
import { type Address, addressesOf } from '../addresses/address';
import { readProduct } from '../market/product';
import { inRupiah } from '../wallet/rupiah';

const amount = (value: unknown) => Math.max(0, number(value) ?? 0);

const reviewOf = (value: unknown) => ({
  username: text(at(value, 'username')),
  comment: text(at(value, 'comment')),
  stars: amount(at(value, 'stars')),
});

const itemOf = (from: Record<string, unknown>) => ({
  _id: text(from._id),
  status: text(from.status),
  productId: text(from.productId) || text(at(from.product, '_id')),
  product: readProduct(record(from.product)),
  /** Empty for a product without variants. */
  variantId: text(from.variantId),
  /** The half of the market that sells the product, as it came. */
  productsFrom: text(at(from.product, 'productsFrom')),
  reviews: list(at(from.product, 'reviews')).map(reviewOf),
  /** Of one piece. */
  price: amount(from.price),
  quantity: amount(from.quantity),
  shop: { name: text(at(from.shop, 'name')) || text(from.shopName), phone: text(at(from.shop, 'phone')) },
  shop_account_type: text(from.shop_account_type),
  /** The address where the seller hands it over. */
  pickUpAddress: addressesOf(from.pickUpAddress)[0] ?? addressesOf(at(from.product, 'pickUpAddress'))[0],
  /** The courier's number for the parcel. */
  refno: text(from.refno),
  autoCompleteDate: text(from.autoCompleteDate),
  /** The buyer has confirmed that it arrived. */
  remitTransactionInitiated: from.remitTransactionInitiated === true,
});
export type OrderItem = ReturnType<typeof itemOf>;

/** An order. Its items come as a list, or as one record where the service was asked for items. */
const readOrder = (from: Record<string, unknown>) => ({
  _id: text(from._id),
  status: text(from.status),
  paymentStatus: text(from.paymentStatus),
  paymentMode: text(from.paymentMode),
  items: (isRecord(from.items) ? [from.items] : list(from.items)).filter(isRecord).map(itemOf),
  /** The address to which it is sent. */
  address: addressesOf(from.address)[0],
  /** The buyer. */
  user: { name: text(at(from.user, 'name')), phone: text(at(from.user, 'phone')) },
  price: amount(from.price),
  adminFees: amount(from.adminFees),
  totalServicePrice: amount(from.totalServicePrice),
  totalPrice: amount(from.totalPrice),
  createdAt: text(from.createdAt),
  showCancelButton: from.showCancelButton === true,
});
export type Order = ReturnType<typeof readOrder>;

/** An order from outside; `undefined` if it has no items. */
export function orderOf(value: unknown): Order | undefined {
  const order = isRecord(value) && text(value._id) ? readOrder(value) : undefined;
  return order?.items.length ? order : undefined;
}

/** The orders of a page, without records that can't be read. */
export const ordersOf = (value: unknown): Order[] => list(value).flatMap(item => orderOf(item) ?? []);

/** Whether the order is paid at the door. */
export const isCash = ({ paymentMode }: Pick<Order, 'paymentMode'>) =>
  ['Cash on delivery', 'cod'].includes(paymentMode);

/** "Rp 12.500,-" */
export const priceLine = (price: number) => `${inRupiah(price)},-`;

export const DAY_FORM = 'DD/MM/YYYY';
export const MOMENT_FORM = 'DD/MM/YYYY hh:mm A';

/** Empty for a date that can't be read. */
export function dateText(date: string, format: typeof DAY_FORM | typeof MOMENT_FORM): string {
  const moment = dayjs(date);
  return date && moment.isValid() ? moment.format(format) : '';
}

const statusLabels: Partial<Record<string, string>> = { failed: 'Payment Failed', new: 'Waiting for Approval' };
export const statusLabel = (status: string) => statusLabels[status] ?? status;

/** In one line: "Jl. Dago 88 Blok B Bandung, Jawa Barat 40132". The courier's addresses name the area instead. */
export function addressLine(address: Address, beforePostal = ' '): string {
  const { address1, address2, city, region, postal, kecamatan, kota, provinsi } = address;
  const place = [city || [kecamatan, kota].filter(Boolean).join(', '), region || provinsi].filter(Boolean).join(', ');
  return [address1, address2, place].filter(Boolean).join(' ') + (postal && beforePostal + postal);
}
