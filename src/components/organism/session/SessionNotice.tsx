import { useEffect, useState } from 'react';
import { useText } from '@/translations/useText';
import { AlertModal } from '../AlertModal';
import { ModaLoading } from '../ModaLoading';
import { unsentThings } from './askToSignOut';
import { sessionRejected } from './sessionCheck';
import { signingOut, signOut } from './signOut';

/**
 * Tells the user that their account has moved to another phone, and covers the app while it signs out. Drawn above all
 * pages.
 */
export function SessionNotice() {
  const t = useText('newsFeed');
  const isRejected = sessionRejected.useIsOn();
  const isLeaving = signingOut.useIsOn();
  const [unsent, setUnsent] = useState<Awaited<ReturnType<typeof unsentThings>>>();
  useEffect(() => {
    if (!isRejected) return;
    void unsentThings().then(setUnsent);
    // The next user has other things.
    return () => setUnsent(undefined);
  }, [isRejected]);
  return (
    <>
      <AlertModal
        isVisible={isRejected && !isLeaving}
        title={t('notification')}
        desc={[t('logoutText'), ...(unsent ? [unsent.title, unsent.text] : [])].join('\n\n')}
        ButtonTitle="Ok"
        onPress={() => void signOut()}
      />
      <ModaLoading isVisible={isLeaving} />
    </>
  );
}
