import { useEffect, useState } from 'react';
import { debounce } from './debounce';

/** In ms: taps closer together than this count as one. */
const QUICK = 300;

/** Runs only the last of several quick taps, whatever the others were on. */
export function useLastTap() {
  const [tap] = useState(() => debounce((task: () => void) => task(), QUICK));
  // The tap counts, even if the user leaves the page at once.
  useEffect(() => tap.finish, [tap]);
  return tap;
}
