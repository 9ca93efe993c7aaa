import { bestLanguage } from './platform/locale';
import { setLanguage } from './platform/locale/language';
import { appLanguages, languages } from './store/appLanguages';
import { followPhoneLanguage } from './store/preferences';
import { persistor, store } from './store/store';

/** The language that the user chose; without a choice, the phone's. */
export function chooseLanguage() {
  const { language, languageChosen } = store.getState().prefrences;
  let choice = language.iso;
  if (choice === 'en' && !languageChosen) {
    choice = bestLanguage(languages) ?? 'en';
    const entry = appLanguages.find(({ iso }) => iso === choice);
    if (choice !== 'en' && entry) store.dispatch(followPhoneLanguage(entry));
  }
  setLanguage(choice);
}

/** Runs as soon as the stored choice is there, so that the first screen has the right language. */
persistor.onRestored(chooseLanguage);
