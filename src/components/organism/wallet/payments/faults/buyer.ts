import { call } from '@/api/call';
import { at, list, record } from '@/api/read';
import { readAddress } from '../../../addresses/address.ts';
import { boughtLine, sumsOf } from '../../../checkout/purchase.ts';
import { addToCart, lineWith, readCart, removeFromCart } from '../../../market/cart.ts';
import { sendGoodsTo } from '../destination.ts';
import type { PaymentOrder } from '../order.ts';
import { lookUnlessPaying } from '../pay.ts';
import { isAddressFree, isUnclear } from '../unclearLines.ts';
import { remember } from './user.ts';

/** What this phone's user buys at the market, more of it every time. */
export type Wanted = { productId: string; shopId: string; price: number; address: Record<string, unknown> };

const FEE = 1500;

/** The line of the cart to order now: what lies there may be ordered again as it is, or makes place for something new. */
async function lineFor({ productId, shopId, price }: Wanted, quantity: number) {
  const goods = { productId, variantId: '' };
  await readCart();
  const left = lineWith(goods, 'mall');
  if (left && ((await isUnclear(left._id)) ? Math.random() < 0.7 : Math.random() < 0.3)) return left;
  if (left) {
    // More of what an unclear order has would leave it open for ever: the app locks that number too.
    if ((await removeFromCart({ ...goods, quantity: left.quantity })).is !== 'done') return undefined;
    await lookUnlessPaying();
  }
  const { is } = await addToCart({ ...goods, quantity, price, shopId });
  const line = lineWith(goods, 'mall');
  return is === 'done' && line?.quantity === quantity ? line : undefined;
}

/** What can't do any harm is tried again, as buyers do. */
async function insist<Answer>(step: () => Promise<Answer | undefined>): Promise<Answer | undefined> {
  for (let time = 0; time < 4; time += 1) {
    const answer = await step().catch(() => undefined);
    if (answer !== undefined) return answer;
  }
  return undefined;
}

/** Does what the pages do before they pay; nothing when the line breaks. */
export async function goodsOrder(wanted: Wanted, quantity: number): Promise<PaymentOrder | undefined> {
  const line = await insist(() => lineFor(wanted, quantity));
  if (!line) return undefined;
  const to = readAddress({ ...wanted.address, address1: `Jl. Melati ${1 + Math.floor(Math.random() * 3)}` });
  const items = [{ itemId: line._id, destination: to.receiver_area_code }];
  const quotes = await insist(() => call('market.shippingPrice', { body: { items, pricesFor: 'mall' } }));
  const [service] = list(at(quotes, 'items', 0, 'price', 'data')).map(record);
  if (!service) return undefined;
  const lines = [boughtLine(line, { service, paysCourier: true })];
  const purchase = { half: 'mall' as const, isSingle: true, lines, to };
  const amount = sumsOf(purchase).now + FEE;
  if (!(await isAddressFree({ purchase }))) return undefined;
  remember({ what: String(amount), is: 'confirmed', to: to.address1 });
  if ((await sendGoodsTo(to)).is !== 'done') return undefined;
  return { kind: 'mallOrder', to: { accountId: 'market mall' }, amount, note: '', purchase };
}
