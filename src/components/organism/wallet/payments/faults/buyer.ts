import { call } from '@/api/call';
import { at, list, record } from '@/api/read';
import { readAddress } from '../../../addresses/address.ts';
import { boughtItem, sumsOf } from '../../../checkout/purchase.ts';
import { addToCart, itemWith, readCart, removeFromCart } from '../../../market/cart.ts';
import { sendGoodsTo } from '../destination.ts';
import type { PaymentOrder } from '../order.ts';
import { lookUnlessPaying } from '../pay.ts';
import { isAddressFree, isUnclear } from '../unclearItems.ts';
import { remember } from './user.ts';

/** Buys at the market for this phone's user, with more pieces every time. */
export type Wanted = { productId: string; shopId: string; price: number; address: Record<string, unknown> };

const FEE = 1500;

/** The item to order now. An item that is in the cart is ordered again as it is, or removed for a new one. */
async function itemFor({ productId, shopId, price }: Wanted, quantity: number) {
  const goods = { productId, variantId: '' };
  await readCart();
  const left = itemWith(goods, 'mall');
  if (left && ((await isUnclear(left._id)) ? Math.random() < 0.7 : Math.random() < 0.3)) return left;
  if (left) {
    // More pieces of an item with an unclear order would leave that order open for ever: the app locks their number
    // too.
    if ((await removeFromCart({ ...goods, quantity: left.quantity })).is !== 'done') return undefined;
    await lookUnlessPaying();
  }
  const { is } = await addToCart({ ...goods, quantity, price, shopId });
  const item = itemWith(goods, 'mall');
  return is === 'done' && item?.quantity === quantity ? item : undefined;
}

/** Steps that do no harm are tried again, as buyers do. */
async function insist<Answer>(step: () => Promise<Answer | undefined>): Promise<Answer | undefined> {
  for (let time = 0; time < 4; time += 1) {
    const answer = await step().catch(() => undefined);
    if (answer !== undefined) return answer;
  }
  return undefined;
}

/** Prepares an order as the pages do before they pay; `undefined` if the line breaks. */
export async function goodsOrder(wanted: Wanted, quantity: number): Promise<PaymentOrder | undefined> {
  const item = await insist(() => itemFor(wanted, quantity));
  if (!item) return undefined;
  const to = readAddress({ ...wanted.address, address1: `Jl. Melati ${1 + Math.floor(Math.random() * 3)}` });
  const body = { items: [{ itemId: item._id, destination: to.receiver_area_code }], pricesFor: 'mall' };
  const quotes = await insist(() => call('market.shippingPrice', { body }));
  const [service] = list(at(quotes, 'items', 0, 'price', 'data')).map(record);
  if (!service) return undefined;
  const items = [boughtItem(item, { service, paysCourier: true })];
  const purchase = { half: 'mall' as const, isSingle: true, items, to };
  const amount = sumsOf(purchase).now + FEE;
  if (!(await isAddressFree({ purchase }))) return undefined;
  remember({ what: String(amount), is: 'confirmed', to: to.address1 });
  if ((await sendGoodsTo(to)).is !== 'done') return undefined;
  return { kind: 'mallOrder', to: { accountId: 'market mall' }, amount, note: '', purchase };
}
