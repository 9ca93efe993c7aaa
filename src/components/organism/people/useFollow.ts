import { tellFailure } from '@/api/tellFailure';
import { useNews } from '@/platform/useNews';
import { useBusy } from '../useBusy';
import { followChanged, saveFollow } from './saveFollow';

/**
 * Follows people, or stops that. `show` is called when the service has done it, also for another page, so that all
 * buttons agree.
 */
export function useFollow(show: (username: string, isFollowing: boolean) => void) {
  const { busy, busyWith } = useBusy();
  useNews(followChanged, ({ username, isFollowing }) => show(username, isFollowing));

  /** Returns whether it was done. */
  const follow = (username: string, isFollowing: boolean) =>
    busy(async () => {
      const end = await saveFollow({ username, isFollowing });
      tellFailure(end);
      return end.is === 'done';
    }, username);
  return { follow, busyWith };
}
