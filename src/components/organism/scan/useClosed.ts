import { useEffect, useRef } from 'react';

/** A signal that is aborted when the component has gone, so that late answers open nothing any more. */
export function useClosed() {
  const closed = useRef(new AbortController());
  useEffect(() => {
    const closing = new AbortController();
    closed.current = closing;
    return () => closing.abort();
  }, []);
  return closed;
}
