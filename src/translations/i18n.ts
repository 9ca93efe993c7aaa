import i18n from 'i18next';
import { initReactI18next } from 'react-i18next';
import { speak } from '@/platform/locale/words';
import { own } from './own.ts';
import { texts } from './texts.ts';

export type Language = 'en' | 'id';
type Text = string | readonly string[];
type Rows = Record<string, { en?: Text; id?: Text }>;

/** One language of the tables; a key that the language lacks is left out, so that it shows as itself. */
function tableOf(language: Language) {
  const namespaces: Record<string, Rows> = { ...texts, app: own };
  const languageOf = (rows: Rows) =>
    Object.fromEntries(
      Object.entries(rows).flatMap(([key, row]) => (row[language] === undefined ? [] : [[key, row[language]]])),
    );
  return Object.fromEntries(Object.entries(namespaces).map(([name, rows]) => [name, languageOf(rows)]));
}

const instance = i18n.createInstance();
instance.on('languageChanged', speak);

void instance.use(initReactI18next).init({
  lng: 'en',
  resources: { en: tableOf('en'), id: tableOf('id') },
  defaultNS: 'common',
  nsSeparator: false,
  keySeparator: false,
  fallbackLng: false,
  initAsync: false,
  interpolation: { escapeValue: false },
  returnObjects: true,
  debug: __DEV__ && process.env.NODE_ENV !== 'test',
});

export { instance as i18n };
