import { useEffect, useEffectEvent, useRef } from 'react';
import { onAppState } from '@/platform/appState';
import { drafts } from './drafts';

/** Writing encrypts everything anew, so it waits for a pause in the typing. */
const PAUSE = 600;

/**
 * Keeps what is typed into a form, also for the next start of a killed app. Nothing is written before the first change;
 * the page hands `values` without what may not lie on the phone, such as passwords, and reads the draft itself.
 */
export function useDraft(name: string, values: Record<string, unknown>) {
  const text = JSON.stringify(values);
  const written = useRef(text);
  const isOver = useRef(false);

  const write = useEffectEvent(() => {
    if (isOver.current || written.current === text) return;
    written.current = text;
    // A full phone keeps nothing; the form itself goes on.
    void drafts.write(name, values).catch(() => undefined);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change begins the pause anew
  useEffect(() => {
    const timer = setTimeout(write, PAUSE);
    return () => clearTimeout(timer);
  }, [text]);
  useEffect(() => {
    const unwatch = onAppState(state => state === 'background' && write());
    return () => {
      unwatch();
      write();
    };
  }, []);

  return {
    /** The form has done its work, or its user wants to be rid of it. */
    end: () => {
      isOver.current = true;
      return drafts.end(name);
    },
  };
}
