import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { AlertModal } from '../AlertModal';
import { sessionCheck } from './sessionCheck';
import { signOut } from './signOut';

/**
 * Finds out that the account is signed in on another phone and then signs this one out. The main screens hold one each;
 * the one in front shows the notice.
 */
export function SessionValidator() {
  const t = useText('newsFeed');
  const isFocused = useIsFocused();
  const isRejected = useSyncExternalStore(sessionCheck.subscribe, sessionCheck.isRejected, sessionCheck.isRejected);
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const roomsFailed = useAppSelector(state => state.rooms.failure);
  const failedBefore = useRef(roomsFailed);

  const checkOnOpening = useEffectEvent(() => {
    if (isLoggedIn) void sessionCheck.run();
  });
  useEffect(() => checkOnOpening(), []);

  useEffect(() => {
    if (roomsFailed && !failedBefore.current) void sessionCheck.run();
    failedBefore.current = roomsFailed;
  }, [roomsFailed]);

  const leave = () => {
    sessionCheck.forget();
    void signOut();
  };
  return (
    <AlertModal
      isVisible={isRejected && isFocused}
      title={t('notification')}
      desc={t('logoutText')}
      ButtonTitle="Ok"
      onPress={leave}
    />
  );
}
