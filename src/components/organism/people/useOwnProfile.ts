import { useFocusEffect } from '@react-navigation/native';
import { useState } from 'react';
import { call } from '@/api/call';
import { at, isRecord, text } from '@/api/read';
import { edition } from '@/config/edition';
import { whenIdle } from '@/platform/whenIdle';
import { useAppSelector } from '@/store/store';
import { type Person, readPeople } from './person';

const unknown: { isBlocked: boolean; following: readonly Person[] } = { isBlocked: false, following: [] };

/** What the feed needs to know about the user, asked whenever its page comes to the front. Guests have no profile. */
export function useOwnProfile() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const username = useAppSelector(state => text(state.userData.user.username));
  const [profile, setProfile] = useState(unknown);

  useFocusEffect(() => {
    // Right after the sign-in the name is still on its way.
    if (!isLoggedIn || !username) return;
    const visit = new AbortController();
    const query = { username, page: 1, pageLimit: 12, appName: edition().variant };
    // The posts come on screen first.
    whenIdle()
      .then(() => call('social.userDetails', { query, signal: visit.signal }))
      .then(
        reply => {
          const user = at(reply, 'user');
          if (visit.signal.aborted || !isRecord(user)) return;
          setProfile({ isBlocked: user.isBlocked === true, following: readPeople(user.following) });
        },
        () => undefined,
      );
    return () => visit.abort();
  });
  return profile;
}
