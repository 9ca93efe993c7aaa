import { useEffect, useState } from 'react';

/** In ms: a press that follows a move of the rows so closely was aimed before it. */
const AIM = 400;

/** Whether rows with these keys have just moved. They take no press then, since it was meant for other rows. */
export function useHasMoved(keys: readonly string[]): boolean {
  const now = keys.map(key => `${key}\n`).join('');
  const [seen, setSeen] = useState(now);
  // New rows at the end move no other.
  const hasMoved = !now.startsWith(seen);
  if (!hasMoved && now !== seen) setSeen(now);
  useEffect(() => {
    if (!hasMoved) return;
    const timer = setTimeout(() => setSeen(now), AIM);
    return () => clearTimeout(timer);
  }, [hasMoved, now]);
  return hasMoved;
}
