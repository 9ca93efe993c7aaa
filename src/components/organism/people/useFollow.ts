import { tellFailure } from '@/api/tellFailure';
import { useNews } from '@/platform/useNews';
import { useBusy } from '../useBusy';
import { followChanged, saveFollow } from './saveFollow';

/**
 * Follows people, or no longer does. `show` learns what the service has done, also when it was asked on another page, so
 * that no button tells otherwise.
 */
export function useFollow(show: (username: string, isFollowing: boolean) => void) {
  const { busy, busyWith } = useBusy();
  useNews(followChanged, ({ username, isFollowing }) => show(username, isFollowing));

  /** Answers whether it is done. */
  const follow = (username: string, isFollowing: boolean) =>
    busy(async () => {
      const end = await saveFollow({ username, isFollowing });
      tellFailure(end);
      return end.is === 'done';
    }, username);
  return { follow, busyWith };
}
