import { useSyncExternalStore } from 'react';
import { emitter } from '../emitter';

/** The languages of the user interface. */
export type Language = 'en' | 'id';

let spoken: Language = 'en';
const changed = emitter();

/** The app's current language. */
export const languageNow = () => spoken;

/** The current language for components, which are drawn again when it changes. */
export const useLanguage = () => useSyncExternalStore(changed.listen, languageNow, languageNow);

export function setLanguage(language: string) {
  spoken = language === 'id' ? 'id' : 'en';
  if (typeof document !== 'undefined') document.documentElement.lang = spoken;
  changed.send();
}
