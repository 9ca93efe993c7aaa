import { unlessLeft } from '@/api/asker';
import { change, type Outcome } from '@/api/call';
import { at, record } from '@/api/read';
import { keepShop, readShop } from '@/components/organism/session/shop';
import { store } from '@/store/store';
import type { Entries } from './entries';
import type { Registration } from './registrations';

/**
 * Registers a shop, or moves it up. After a lost answer the shop may be there, and then the service refuses every further
 * try: what it holds counts, not what it said.
 */
export async function register({ by, body, makes }: Registration, entries: Entries): Promise<Outcome> {
  const before = at(store.getState().userData.merchantUser, 'shop');
  const outcome = await change(by, { body: await body(entries) });
  if (outcome.is === 'done') {
    // The shop is there, whether it can be read now or not.
    await keepShop(outcome.reply).catch(unlessLeft);
    return outcome;
  }
  const shop = await readShop().catch(unlessLeft);
  const isNew = shop && makes(shop) && !(before && makes(record(before)));
  return isNew ? { is: 'done', reply: {} } : outcome;
}
