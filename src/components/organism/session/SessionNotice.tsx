import { useSyncExternalStore } from 'react';
import { useText } from '@/translations/useText';
import { AlertModal } from '../AlertModal';
import { sessionCheck } from './sessionCheck';
import { signOut } from './signOut';

/** Tells that the account moved to another phone, and signs this one out. Drawn once, above all pages. */
export function SessionNotice() {
  const t = useText('newsFeed');
  const isRejected = useSyncExternalStore(sessionCheck.subscribe, sessionCheck.isRejected, sessionCheck.isRejected);
  const leave = () => {
    sessionCheck.forget();
    void signOut();
  };
  return (
    <AlertModal
      isVisible={isRejected}
      title={t('notification')}
      desc={t('logoutText')}
      ButtonTitle="Ok"
      onPress={leave}
    />
  );
}
