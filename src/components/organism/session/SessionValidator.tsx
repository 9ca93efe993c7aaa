import { useEffect, useEffectEvent, useRef } from 'react';
import { useAppSelector } from '@/store/store';
import { checkSession } from './sessionCheck';

/** Checks whether the account is still signed in on this phone. Each main screen has one; it draws nothing. */
export function SessionValidator() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  // How often the chat server has refused the room list or the chat's login.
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
