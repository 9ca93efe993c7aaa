import { useEffect, useState } from 'react';
import { debounce } from './debounce';

/** Taps closer together than this count as one. */
const QUICK = 300;

/** Of quick taps only the last one does something, whatever the others were on. */
export function useLastTap() {
  const [tap] = useState(() => debounce((task: () => void) => task(), QUICK));
  // Whoever leaves the page so quickly has tapped all the same.
  useEffect(() => tap.finish, [tap]);
  return tap;
}
