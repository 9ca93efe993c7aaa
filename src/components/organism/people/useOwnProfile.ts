import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { at, isRecord, text } from '@/api/read';
import { whenIdle } from '@/platform/whenIdle';
import { setProfile } from '@/store/preferences';
import { store, useAppSelector } from '@/store/store';
import { askPerson } from './askPerson';
import { followedBy, keptProfile } from './keptProfile';
import type { Person } from './person';

/**
 * The user's own profile for the feed, asked for whenever its page comes to the front. Until it comes, the followed
 * people are those of the last time. Guests have no profile.
 */
export function useOwnProfile() {
  const isFocused = useIsFocused();
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const username = useAppSelector(state => text(state.userData.user.username));
  const last = useAppSelector(state => state.stream.streamProfile);
  const [now, setNow] = useState<{ username: string; isBlocked: boolean; following: Person[] }>();

  useEffect(() => {
    // Right after the sign-in the name is still on its way.
    if (!isFocused || !isLoggedIn || !username) return;
    const visit = new AbortController();
    // The posts are drawn first, unless they wait for this answer.
    Promise.resolve(store.getState().stream.streamProfile && whenIdle())
      .then(() => askPerson(username, { signal: visit.signal }))
      .then(
        reply => {
          const user = at(reply, 'user');
          if (visit.signal.aborted || !isRecord(reply) || !isRecord(user)) return;
          setNow({ username, isBlocked: user.isBlocked === true, following: followedBy(reply) });
          store.dispatch(setProfile(keptProfile(reply)));
        },
        () => undefined,
      );
    return () => visit.abort();
  }, [isFocused, isLoggedIn, username]);
  const { isBlocked, following } = now?.username === username ? now : { isBlocked: false, following: followedBy(last) };
  return { isBlocked, following, isKnown: !isLoggedIn || last !== '' };
}
