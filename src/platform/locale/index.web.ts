const locales = () => globalThis.navigator?.languages ?? [];

/** The first of the phone's languages that is among the given ones. */
export const bestLanguage = (among: readonly string[]): string | undefined =>
  locales()
    .map(locale => new Intl.Locale(locale).language)
    .find(language => among.includes(language));

/** The phone's country, such as "ID"; empty when it names none. */
export const region = (): string => {
  const [first] = locales();
  return (first && new Intl.Locale(first).region) ?? '';
};
