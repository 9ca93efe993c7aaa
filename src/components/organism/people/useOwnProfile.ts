import { useFocusEffect } from '@react-navigation/native';
import { useState } from 'react';
import { call } from '@/api/call';
import { at, isRecord, text } from '@/api/read';
import { edition } from '@/config/edition';
import { whenIdle } from '@/platform/whenIdle';
import { setProfile } from '@/store/preferences';
import { store, useAppSelector } from '@/store/store';
import { readPeople } from './person';

/**
 * What the feed needs to know about the user, asked whenever its page comes to the front; whom they follow is known from
 * the last time. Guests have no profile.
 */
export function useOwnProfile() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const username = useAppSelector(state => text(state.userData.user.username));
  const last = useAppSelector(state => state.stream.streamProfile);
  const [isBlocked, setBlocked] = useState(false);

  useFocusEffect(() => {
    // Right after the sign-in the name is still on its way.
    if (!isLoggedIn || !username) return;
    const visit = new AbortController();
    const query = { username, page: 1, pageLimit: 12, appName: edition().variant };
    // The posts come on screen first, unless they wait for this.
    Promise.resolve(store.getState().stream.streamProfile && whenIdle())
      .then(() => call('social.userDetails', { query, signal: visit.signal }))
      .then(
        reply => {
          const user = at(reply, 'user');
          if (visit.signal.aborted || !isRecord(reply) || !isRecord(user)) return;
          setBlocked(user.isBlocked === true);
          store.dispatch(setProfile(reply));
        },
        () => undefined,
      );
    return () => visit.abort();
  });
  return { isBlocked, following: readPeople(at(last, 'user', 'following')), isKnown: !isLoggedIn || last !== '' };
}
