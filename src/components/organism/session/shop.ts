import { unlessLeft } from '@/api/asker';
import { type ChangeName, call, change, type Outcome } from '@/api/call';
import { at, record } from '@/api/read';
import { keepShopOf, ownShopOf } from '@/api/shopToken';
import { store } from '@/store/store';
import { setShopKnown } from '@/store/user';

/** Asks whether the user has a shop, and keeps it. Fails when the marketplace doesn't say. */
export async function readShop(signal?: AbortSignal): Promise<Record<string, unknown> | undefined> {
  const reply = await call('market.getShopDetail', { signal });
  if (at(reply, 'success') !== true) throw new Error('The reply has no user');
  const user = record(at(reply, 'user'));
  const hasShop = keepShopOf(user);
  store.dispatch(setShopKnown(true));
  return hasShop ? record(user.shop) : undefined;
}

/** What was known of the shop doesn't hold any more: until it has been read, everybody who needs it asks. */
function readShopAnew() {
  store.dispatch(setShopKnown(false));
  return readShop();
}

/**
 * Has the marketplace open the user's shop, or move it up. After a lost answer that may have happened, and then every
 * further try is refused: what it holds counts, not what it said. `makes` knows the shop that is wanted.
 */
export async function changeShop(
  by: ChangeName,
  makes: (shop: Record<string, unknown>) => boolean,
  body?: unknown,
): Promise<Outcome> {
  const before = ownShopOf(store.getState());
  const outcome = await change(by, { body });
  if (outcome.is === 'done') {
    // Where the reply doesn't tell of the shop, it is read. It is there, whether that works now or not.
    if (!keepShopOf(outcome.reply)) await readShopAnew().catch(unlessLeft);
    return outcome;
  }
  const shop = await readShopAnew().catch(unlessLeft);
  const isNew = shop && makes(shop) && !(before && makes(before));
  return isNew ? { is: 'done', reply: {} } : outcome;
}

/** As long as nobody has said whether the user has a shop, it is asked again wherever that matters. */
export function lookForShop() {
  const { auth, userData } = store.getState();
  if (auth.isLoggedIn && !userData.isShopKnown) void readShop().catch(() => undefined);
}
