import { useEffect, useEffectEvent } from 'react';
import { unlessLeft } from '@/api/asker';
import { call } from '@/api/call';
import { at, isRecord, number } from '@/api/read';
import { useBusy } from '@/components/organism/useBusy';
import { edition } from '@/config/edition';
import { store, useAppSelector } from '@/store/store';
import { refreshVuzeZovaro, setVuzeZovaro } from '@/store/wallet';

async function load(username: string) {
  store.dispatch(refreshVuzeZovaro(false));
  const query = { username, page: 1, pageLimit: 12, appName: edition().variant };
  const user = at(await call('social.userDetails', { query }).catch(unlessLeft), 'user');
  if (isRecord(user)) store.dispatch(setVuzeZovaro(number(user.vuzeZovaro) ?? ''));
}

/** The Lumi points as the service told them last. They are asked for when the wallet opens, and when one has moved. */
export function usePoints() {
  const points = useAppSelector(state => state.wallet.vuzeZovaro);
  const hasChanged = useAppSelector(state => state.wallet.refreshLumi);
  // Just after the sign-in it isn't known yet.
  const username = useAppSelector(state => state.userData.user.username);
  const { busy } = useBusy();
  const loadAtOnce = useEffectEvent(() => void (username && busy(() => load(username))));
  useEffect(() => {
    if (username) loadAtOnce();
  }, [username]);
  useEffect(() => {
    if (hasChanged) loadAtOnce();
  }, [hasChanged]);
  return points;
}
