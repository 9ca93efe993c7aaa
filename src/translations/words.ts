import { type Language, languageNow, useLanguage } from '@/platform/locale/language';
import { fillIn, type Values } from './useText';

/**
 * Texts that only one feature needs. They are beside its screens and load with them; `{{name}}` is replaced by a value.
 */
export type Words<Key extends string = string> = Record<Key, Record<Language, string>>;

/** A text for code outside components. */
export const wordOf = <Key extends string>(words: Words<Key>, key: Key, values: Values = {}): string =>
  fillIn(words[key][languageNow()], values);

/** The feature's texts in the current language; the component redraws when it changes. */
export function useWords<Key extends string>(words: Words<Key>) {
  const language = useLanguage();
  return (key: Key, values: Values = {}): string => fillIn(words[key][language], values);
}
