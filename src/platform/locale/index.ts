import { getLocales } from 'expo-localization';

/** The first of the phone's languages that is among the given ones. */
export function bestLanguage(among: readonly string[]): string | undefined {
  const spoken = getLocales().map(({ languageCode }) => languageCode);
  return spoken.find(code => code !== null && among.includes(code)) ?? undefined;
}

/** The phone's country, such as "ID"; empty when it names none. */
export const region = (): string => getLocales()[0]?.regionCode ?? '';
