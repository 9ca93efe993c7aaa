import { useEffect, useRef } from 'react';

/** A signal that is aborted once the component has gone: whatever comes then opens nothing any more. */
export function useClosed() {
  const closed = useRef(new AbortController());
  useEffect(() => {
    const closing = new AbortController();
    closed.current = closing;
    return () => closing.abort();
  }, []);
  return closed;
}
