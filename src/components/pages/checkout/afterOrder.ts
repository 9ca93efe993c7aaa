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

/**
 * Tells the buyer what has changed since they confirmed the purchase, and leads to the basket. Returns whether anything
 * has.
 */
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
  /** The message after a payment, unless another page tells it. */
  paid?: string;
  refused?: (text: string) => readonly [title: string, text: string];
};

/** Leads from the payment page to the next one, however the payment ended. */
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
    // The cart may have changed. If not, the service's own reason is shown.
    await readCart().catch(unlessLeft);
    if (!(await tellChanges(page, purchase))) await alert(...refused(end.text));
  }
  // In the basket, the items say that their order isn't known yet.
  if (end.is === 'unclear') page.finish(() => toBasket(purchase.half));
}
