import { useEffect, useEffectEvent, useRef } from 'react';
import { useOnVisit } from '@/components/organism/useOnVisit';

type Reply = { isLoading: boolean; reload: () => void };

/** Reloads a history whenever the user comes to it, and when the `balance` has changed. */
export function useFollowing({ isLoading, reload }: Reply, balance?: unknown) {
  useOnVisit(() => {
    if (!isLoading) reload();
  });
  const told = useRef(balance);
  const follow = useEffectEvent(() => {
    if (told.current !== balance) reload();
    told.current = balance;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows the balance
  useEffect(() => follow(), [balance]);
}
