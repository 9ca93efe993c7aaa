import { useText } from '@/translations/useText';
import { AlertModal } from '../AlertModal';
import { ModaLoading } from '../ModaLoading';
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
  return (
    <>
      <AlertModal
        isVisible={isRejected && !isLeaving}
        title={t('notification')}
        desc={t('logoutText')}
        ButtonTitle="Ok"
        onPress={() => void signOut()}
      />
      <ModaLoading isVisible={isLeaving} />
    </>
  );
}
