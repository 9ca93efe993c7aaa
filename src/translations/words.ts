import { useTranslation } from 'react-i18next';
import { i18n, type Language } from './i18n';
import type { Values } from './useText';

/** Texts that one feature alone needs. They stand beside its screens and load with them; `{{name}}` takes a value. */
export type Words<Key extends string = string> = Record<Key, Record<Language, string>>;

const languageNow = (): Language => (i18n.language === 'id' ? 'id' : 'en');

const filled = (text: string, values: Values) =>
  text.replace(/\{\{(\w+)\}\}/g, (place, name) => String(values[name] ?? place));

/** A text for code outside components. */
export const wordOf = <Key extends string>(words: Words<Key>, key: Key, values: Values = {}): string =>
  filled(words[key][languageNow()], values);

/** The feature's texts in the current language; the component redraws when it changes. */
export function useWords<Key extends string>(words: Words<Key>) {
  const { i18n: current } = useTranslation('app', { i18n });
  const language: Language = current.language === 'id' ? 'id' : 'en';
  return (key: Key, values: Values = {}): string => filled(words[key][language], values);
}
