import { unlessLeft } from '@/api/asker';
import { changesIn, type Purchase } from '@/components/organism/checkout/purchase';
import { readCart } from '@/components/organism/market/cart';
import { openMarket } from '@/components/organism/market/openMarket';
import type { PaymentEnd } from '@/components/organism/wallet/payments/order';
import { notSent } from '@/components/organism/wallet/payments/pay';
import { type OwnPage, toBasket } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { wordOf } from '@/translations/words';
import { words } from './words';

/** Names what isn't as it was confirmed, and leads to the basket; tells whether there was anything to say. */
export async function tellChanges(page: OwnPage, purchase: Purchase): Promise<boolean> {
  const changes = changesIn(purchase);
  if (!changes.length) return false;
  const text = [...changes, wordOf(words, 'lookAtBasket')].join('\n');
  const end = await notSent({ is: 'refused', text }, { purchase });
  if (end.is === 'refused') await alert('', end.text);
  if (end.is === 'paid') page.finish(openMarket, true);
  else page.finish(() => toBasket(purchase.half));
  return true;
}

type Sayings = {
  /** When it was paid, unless somebody else tells that. */
  paid?: string;
  refused?: (text: string) => readonly [title: string, text: string];
};

/** Leads on from the payment page, whatever has become of the order. */
export async function afterOrder(
  page: OwnPage,
  purchase: Purchase,
  end: PaymentEnd,
  { paid = '', refused = text => ['Failed', text] }: Sayings = {},
): Promise<void> {
  if (end.is === 'left' && end.ended) return afterOrder(page, purchase, await end.ended);
  if (end.is === 'paid') {
    if (!end.isTold) await alert('Success', paid);
    page.finish(openMarket, true);
  }
  if (end.is === 'refused') {
    // Perhaps because the cart isn't as it was. Otherwise the service says why.
    await readCart().catch(unlessLeft);
    if (!(await tellChanges(page, purchase))) await alert(...refused(end.text));
  }
  // In the basket the items say that nobody knows yet.
  if (end.is === 'unclear') page.finish(() => toBasket(purchase.half));
}
