import { useEffect, useEffectEvent, useRef } from 'react';
import { useAppSelector } from '@/store/store';
import { checkSession } from './sessionCheck';

/** Asks whether the account is still signed in on this phone. The main screens hold one each; it draws nothing. */
export function SessionValidator() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const roomsFailed = useAppSelector(state => state.rooms.failure);
  const failedBefore = useRef(roomsFailed);

  const checkOnOpening = useEffectEvent(() => {
    if (isLoggedIn) void checkSession();
  });
  useEffect(() => checkOnOpening(), []);

  useEffect(() => {
    if (roomsFailed && !failedBefore.current) void checkSession();
    failedBefore.current = roomsFailed;
  }, [roomsFailed]);

  return null;
}
