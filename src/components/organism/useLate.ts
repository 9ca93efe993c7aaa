import { useEffect, useState } from 'react';

/** Whether something has lasted for `after` milliseconds: what is quick needs no sign. */
export function useLate(isOn: boolean, after: number): boolean {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isOn) return;
    const timer = setTimeout(() => setLate(true), after);
    return () => {
      clearTimeout(timer);
      setLate(false);
    };
  }, [isOn, after]);
  return isOn && isLate;
}
