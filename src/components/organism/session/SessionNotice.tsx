import { useEffect, useEffectEvent } from 'react';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';
import { ModaLoading } from '../ModaLoading';
import { sessionRejected } from './sessionCheck';
import { signingOut, signOut } from './signOut';

/** Tells that the account moved to another phone, and covers the app while it is signed out. */
export function SessionNotice() {
  const t = useText('newsFeed');
  const isRejected = sessionRejected.useIsOn();
  const tell = useEffectEvent(async () => {
    await alert(t('notification'), t('logoutText'), 'Ok');
    if (sessionRejected.isOn()) await signOut();
  });
  useEffect(() => {
    if (isRejected) void tell();
  }, [isRejected]);
  return <ModaLoading isVisible={signingOut.useIsOn()} />;
}
