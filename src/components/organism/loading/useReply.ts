import { useEffect, useEffectEvent, useRef, useState } from 'react';

type Reply<Data> = { subject: string; data?: Data; isLoading: boolean; hasFailed: boolean };

/**
 * A service's answer, for a page to show. `ask` returns `undefined` for an answer that can't be used. Only the newest
 * load counts, and it ends with the page. Another `subject` asks anew, without the former data.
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
      // The first drawing already says that the page loads.
      return before.isLoading ? before : { ...before, isLoading: true };
    });
    const answer = await ask(own.signal).catch(() => undefined);
    if (own.signal.aborted) return;
    const data = answer && meanwhile.current.reduce<Data>((all, change) => change(all), answer);
    // After a failure, the former data stay.
    setReply(before => ({ subject, data: data ?? before.data, isLoading: false, hasFailed: data === undefined }));
  };

  const loadAtOnce = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another subject asks anew
  useEffect(() => {
    void loadAtOnce();
    return () => running.current?.abort();
  }, [subject]);

  const { data, isLoading, hasFailed } = held.subject === subject ? held : blank;
  /** Shows the result of a change. The change must do no harm to data that already have it. */
  const edit = (change: (data: Data) => Data) => {
    meanwhile.current.push(change);
    setReply(before => (before.data === undefined ? before : { ...before, data: change(before.data) }));
  };
  return { data, isLoading, hasFailed, reload: () => void load(), edit };
}
