import { useEffect, useEffectEvent, useRef } from 'react';
import { useAppSelector } from '@/store/store';
import { checkSession } from './sessionCheck';

/** Asks whether the account is still signed in on this phone. The main screens hold one each; it draws nothing. */
export function SessionValidator() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  // The chat server said no to the room list, or to the chat's login.
  const refusals = useAppSelector(({ rooms, server }) => Number(rooms.failure) + Number(server.failure));
  const before = useRef(refusals);

  const checkOnOpening = useEffectEvent(() => {
    if (isLoggedIn) void checkSession();
  });
  useEffect(() => checkOnOpening(), []);

  useEffect(() => {
    if (refusals > before.current) void checkSession();
    before.current = refusals;
  }, [refusals]);

  return null;
}
