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
  const table: Record<string, Record<string, Text>> = {};
  // Built at every start, so in the plainest way.
  for (const name in namespaces) {
    const rows = namespaces[name] ?? {};
    const found: Record<string, Text> = {};
    for (const key in rows) {
      const text = rows[key]?.[language];
      if (text !== undefined) found[key] = text;
    }
    table[name] = found;
  }
  return table;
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
