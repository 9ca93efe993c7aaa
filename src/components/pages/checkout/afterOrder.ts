import { unlessLeft } from '@/api/asker';
import { changesIn, type Purchase } from '@/components/organism/checkout/purchase';
import { readCart } from '@/components/organism/market/cart';
import { notSent } from '@/components/organism/wallet/payments/pay';
import { tell } from '@/components/organism/wallet/tell';
import { toBasket } from '@/navigation/go';
import { wordOf } from '@/translations/words';
import { words } from './words';

/** Names what isn't as it was confirmed, and leads to the basket; tells whether there was anything to say. */
export async function tellChanges(purchase: Purchase): Promise<boolean> {
  const changes = changesIn(purchase);
  if (!changes.length) return false;
  const text = [...changes, wordOf(words, 'lookAtBasket')].join('\n');
  const end = await notSent({ is: 'refused', text }, { purchase });
  if (end.is === 'refused') await tell('', end.text);
  toBasket(purchase.half);
  return true;
}

/** An order was refused: perhaps the cart isn't as it was. Otherwise the page says why. */
export async function tellRefusal(purchase: Purchase, title: string, said: string) {
  await readCart().catch(unlessLeft);
  if (!(await tellChanges(purchase))) await tell(title, said);
}
