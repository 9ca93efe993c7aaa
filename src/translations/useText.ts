import { type Language, languageNow, useLanguage } from '@/platform/locale/language';
import { inSentence } from './inSentence.ts';
import { type Texts, texts } from './texts.ts';

type Namespace = keyof Texts;
export type TextKey<Name extends Namespace> = keyof Texts[Name] & string;
export type Values = Record<string, string | number>;

type Rows = Record<string, { [Each in Language]?: string | readonly string[] }>;

/** In letters: values can be titles or addresses, which are longer than names. */
const LONGEST_VALUE = 80;

/** Puts values into a text's placeholders, such as "{{name}}". */
export const fillIn = (text: string, values: Values) =>
  text.replace(/\{\{(\w+)\}\}/g, (place, name) => inSentence(String(values[name] ?? place), LONGEST_VALUE));

/** Finds a text. A key that is missing in the language is shown itself, not the other language's text. */
function find(language: Language, namespace: Namespace, key: string, values: Values = {}): string {
  const rows: Rows = texts[namespace]();
  return fillIn(String(rows[key]?.[language] ?? key), values);
}

/**
 * The texts of one namespace in the current language, or always in the given one; the component redraws when it
 * changes.
 */
export function useText<Name extends Namespace>(namespace: Name, always?: Language) {
  const language = useLanguage();
  return (key: TextKey<Name>, values?: Values): string => find(always ?? language, namespace, key, values);
}

/** A text for code outside components. */
export const textOf = <Name extends Namespace>(namespace: Name, key: TextKey<Name>, values?: Values): string =>
  find(languageNow(), namespace, key, values);
