import { useEffect, useEffectEvent, useRef, useState } from 'react';

type Reply<Data> = { subject: string; data?: Data; isLoading: boolean; hasFailed: boolean };

/**
 * What a page shows of a service's answer. `ask` hands back nothing for an answer that can't be used. Only the newest
 * load counts, and the page's end ends it. Another `subject` asks anew, and what belongs to the one before is gone.
 */
export function useReply<Data>(ask: (signal: AbortSignal) => Promise<Data | undefined>, subject = '') {
  const blank: Reply<Data> = { subject, isLoading: true, hasFailed: false };
  const [held, setReply] = useState(blank);
  const running = useRef<AbortController>(undefined);
  /** Changes while a load runs: its answer may be older than they are. */
  const meanwhile = useRef<((data: Data) => Data)[]>([]);

  const load = async () => {
    running.current?.abort();
    const own = new AbortController();
    running.current = own;
    meanwhile.current = [];
    setReply(before => {
      if (before.subject !== subject) return blank;
      // The page says so from its first drawing on.
      return before.isLoading ? before : { ...before, isLoading: true };
    });
    const answer = await ask(own.signal).catch(() => undefined);
    if (own.signal.aborted) return;
    const data = answer && meanwhile.current.reduce<Data>((all, change) => change(all), answer);
    // After a failure, what was there before is still the best there is.
    setReply(before => ({ subject, data: data ?? before.data, isLoading: false, hasFailed: data === undefined }));
  };

  const loadAtOnce = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another subject asks anew
  useEffect(() => {
    void loadAtOnce();
    return () => running.current?.abort();
  }, [subject]);

  const { data, isLoading, hasFailed } = held.subject === subject ? held : blank;
  /** Shows the result of a change. It must do no harm to data that have it already. */
  const edit = (change: (data: Data) => Data) => {
    meanwhile.current.push(change);
    setReply(before => (before.data === undefined ? before : { ...before, data: change(before.data) }));
  };
  return { data, isLoading, hasFailed, reload: () => void load(), edit };
}
