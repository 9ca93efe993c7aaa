import { useTranslation } from 'react-i18next';
import { i18n } from './i18n';
import type { own } from './own.ts';
import type { texts } from './texts.ts';

type Tables = typeof texts & { app: typeof own };
export type Namespace = keyof Tables;
export type TextKey<Name extends Namespace> = keyof Tables[Name] & string;
export type Values = Record<string, string | number>;

/** The texts of one namespace in the current language; the component redraws when it changes. */
export function useText<Name extends Namespace>(namespace: Name) {
  const { t } = useTranslation(namespace, { i18n });
  return (key: TextKey<Name>, values?: Values): string => String(t(key, { defaultValue: key, ...values }));
}

/** A text for code outside components. */
export const textOf = <Name extends Namespace>(namespace: Name, key: TextKey<Name>, values?: Values): string =>
  String(i18n.t(key, { ns: namespace, defaultValue: key, ...values }));
