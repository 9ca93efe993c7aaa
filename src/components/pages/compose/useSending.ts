/*
 * Runs a task with its own abort signal and a progress callback, and exposes both as state for the
 * page.
 */
import { useEffect, useRef, useState } from 'react';
import type { Watch } from '@/api/request';
import { useBusy } from '@/components/organism/useBusy';

/** Sends one thing at a time. Tells the progress, and can cancel. It ends with its page. */
export function useSending() {
  const { isBusy, busy } = useBusy();
  const [part, setPart] = useState(0);
  const [isCancelled, setCancelled] = useState(false);
  const running = useRef<AbortController>(undefined);
  // Reads the ref only when the page goes, so it aborts the latest task and not the one of the
  // first render.
  useEffect(() => () => running.current?.abort(), []);

  const send = <Result>(task: (watch: Required<Watch>) => Promise<Result>) =>
    busy(() => {
      const own = new AbortController();
      running.current = own;
      setPart(0);
      setCancelled(false);
      return task({ signal: own.signal, onProgress: setPart });
    });
  // The flag stays set until the next `send` clears it.
  const cancel = () => {
    setCancelled(true);
    running.current?.abort();
  };
  return { isSending: isBusy, isCancelled, part, send, cancel };
}

export type Sending = ReturnType<typeof useSending>;
