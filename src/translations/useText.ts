import { type Language, languageNow, useLanguage } from '@/platform/locale/language';
import { inSentence } from './inSentence.ts';
import { type Texts, texts } from './texts.ts';

export type Namespace = keyof Texts;
export type TextKey<Name extends Namespace> = keyof Texts[Name] & string;
export type Values = Record<string, string | number>;

type Rows = Record<string, { [Each in Language]?: string | readonly string[] }>;

/** What is put into a text can be a title or an address, too. */
const LONGEST_VALUE = 80;

/** Puts values into a text's places, such as "{{name}}". */
export const fillIn = (text: string, values: Values) =>
  text.replace(/\{\{(\w+)\}\}/g, (place, name) => inSentence(String(values[name] ?? place), LONGEST_VALUE));

/** A key that the language lacks shows as itself; no other language stands in. */
function find(language: Language, namespace: Namespace, key: string, values: Values = {}): string {
  const rows: Rows = texts[namespace]();
  return fillIn(String(rows[key]?.[language] ?? key), values);
}

/** The texts of one namespace in the current language, or always in one; the component redraws when it changes. */
export function useText<Name extends Namespace>(namespace: Name, always?: Language) {
  const language = useLanguage();
  return (key: TextKey<Name>, values?: Values): string => find(always ?? language, namespace, key, values);
}

/** A text for code outside components. */
export const textOf = <Name extends Namespace>(namespace: Name, key: TextKey<Name>, values?: Values): string =>
  find(languageNow(), namespace, key, values);
