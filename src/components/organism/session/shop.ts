import { call } from '@/api/call';
import { at, record } from '@/api/read';
import { keepShopOf } from '@/api/shopToken';
import { store } from '@/store/store';
import { setShopKnown } from '@/store/user';

/** Asks whether the user has a shop, and stores the answer. Throws if the marketplace doesn't say. */
export async function readShop(signal?: AbortSignal): Promise<Record<string, unknown> | undefined> {
  // The former answer doesn't hold any more. Until the new one has come, everything that needs it asks.
  store.dispatch(setShopKnown(false));
  const reply = await call('market.getShopDetail', { signal });
  if (at(reply, 'success') !== true) throw new Error('The reply has no user');
  const user = record(at(reply, 'user'));
  const hasShop = keepShopOf(user);
  store.dispatch(setShopKnown(true));
  return hasShop ? record(user.shop) : undefined;
}

/** Asks whether the user has a shop, if that isn't known yet. */
export function lookForShop() {
  const { auth, userData } = store.getState();
  if (auth.isLoggedIn && !userData.isShopKnown) void readShop().catch(() => undefined);
}
