import { useEffect, useEffectEvent } from 'react';
import { at, isRecord, number } from '@/api/read';
import { askPerson } from '@/components/organism/people/askPerson';
import { store, useAppSelector } from '@/store/store';
import { refreshVuzeZovaro, setVuzeZovaro } from '@/store/wallet';

let newest = 0;

/**
 * Loads the points. It doesn't wait for an earlier load, since points may have moved meanwhile; only the newest one
 * counts.
 */
async function load(username: string) {
  newest += 1;
  const own = newest;
  store.dispatch(refreshVuzeZovaro(false));
  const user = at(await askPerson(username).catch(() => undefined), 'user');
  if (own === newest && isRecord(user)) store.dispatch(setVuzeZovaro(number(user.vuzeZovaro) ?? 0));
}

/** The Lumi points, as the service told them last; empty until it has. They load when the wallet opens, and when some have moved. */
export function usePoints() {
  const points = useAppSelector(state => state.wallet.vuzeZovaro);
  const hasChanged = useAppSelector(state => state.wallet.refreshLumi);
  // The name isn't known yet right after the sign-in.
  const username = useAppSelector(state => state.userData.user.username);
  const loadAtOnce = useEffectEvent(() => void (username && load(username)));
  useEffect(() => {
    if (username) loadAtOnce();
  }, [username]);
  useEffect(() => {
    // The page's first load also clears this flag.
    if (hasChanged && store.getState().wallet.refreshLumi) loadAtOnce();
  }, [hasChanged]);
  return points;
}
