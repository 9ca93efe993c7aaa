import { useEffect, useEffectEvent } from 'react';
import { change } from '@/api/call';
import { text } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { signal } from '@/platform/signal';
import { useAppSelector } from '@/store/store';
import { useBusy } from '../useBusy';

const followed = signal<{ username: string; isFollowing: boolean }>();

/**
 * Follows people, or no longer does. `show` learns what the service has done, also when it was asked on another page, so
 * that no button tells otherwise.
 */
export function useFollow(show: (username: string, isFollowing: boolean) => void) {
  const source = useAppSelector(state => text(state.userData.user.username));
  const { busy, busyWith } = useBusy();
  const hear = useEffectEvent(show);
  useEffect(() => followed.listen(({ username, isFollowing }) => hear(username, isFollowing)), []);

  /** Answers whether it is done. */
  const follow = (username: string, isFollowing: boolean) =>
    busy(async () => {
      const body = { target: username, source };
      const outcome = await change(isFollowing ? 'social.follow' : 'social.unfollow', { body });
      tellFailure(outcome);
      if (outcome.is === 'done') followed.send({ username, isFollowing });
      return outcome.is === 'done';
    }, username);
  return { follow, busyWith };
}
