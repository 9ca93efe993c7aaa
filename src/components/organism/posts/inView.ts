import { useState, useSyncExternalStore } from 'react';
import { signal } from '@/platform/signal';

/** Which post of a list is in view. Only the cards that a change concerns are drawn anew. */
export function useInView() {
  const [inView] = useState(() => {
    let shown = '';
    const changed = signal();
    return {
      listen: changed.listen,
      is: (postId: string) => shown === postId,
      set(postId: string) {
        shown = postId;
        changed.send();
      },
    };
  });
  return inView;
}

export const useIsInView = ({ listen, is }: ReturnType<typeof useInView>, postId: string) =>
  useSyncExternalStore(listen, () => is(postId));
