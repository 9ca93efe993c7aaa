import { useEffect, useRef } from 'react';
import { useAppSelector } from '@/store/store';

/** Posts and news are chosen for the reader's language. */
export function useRefreshInLanguage(refresh: () => void) {
  const language = useAppSelector(state => state.prefrences.language.language);
  const shown = useRef(language);
  useEffect(() => {
    if (shown.current !== language) refresh();
    shown.current = language;
  }, [language, refresh]);
}
