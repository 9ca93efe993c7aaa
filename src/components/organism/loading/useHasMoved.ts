import { useEffect, useState } from 'react';

/** In ms: a press that follows a move of the rows so closely was aimed before it. */
const AIM = 400;

/**
 * Whether rows with these keys have just moved. They take no press then, since it was meant for other rows. Another
 * `subject` begins anew.
 */
export function useHasMoved(keys: readonly string[], subject = ''): boolean {
  const now = keys.map(key => `${key}\n`).join('');
  const [held, setHeld] = useState({ subject, seen: now });
  // New rows at the end move no other.
  const hasMoved = held.subject === subject && !now.startsWith(held.seen);
  if (!hasMoved && (held.subject !== subject || now !== held.seen)) setHeld({ subject, seen: now });
  useEffect(() => {
    if (!hasMoved) return;
    const timer = setTimeout(() => setHeld({ subject, seen: now }), AIM);
    return () => clearTimeout(timer);
  }, [hasMoved, now, subject]);
  return hasMoved;
}
