import { useEffect, useState } from 'react';

/** In milliseconds: a sign for what ends within this time would only flash. */
const MOMENT = 150;

/** Whether something has lasted for `after` milliseconds: what is quick needs no sign. */
export function useLate(isOn: boolean, after = MOMENT): boolean {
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
