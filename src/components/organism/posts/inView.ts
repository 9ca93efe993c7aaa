import { useState, useSyncExternalStore } from 'react';
import { emitter } from '@/platform/emitter';

/** Tells cards whether their post is in view. Only the cards for which that changes are drawn anew. */
export function useInView() {
  const [inView] = useState(() => {
    let shown = '';
    const changed = emitter();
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
