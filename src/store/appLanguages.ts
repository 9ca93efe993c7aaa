/**
 * Plain records of the languages on offer, each with a code, a flag and a country; a preference
 * adds whether it is switched on.
 */
export type AppLanguage = { language: string; iso: string; emoji: string; country: string; country_code: string };
export type LanguagePreference = AppLanguage & { isSelected: boolean };

/**
 * Spread into three records below, so a change here reaches the interface languages and the
 * default preferences alike.
 */
const indonesia = { emoji: '🇮🇩', country: 'Indonesia', country_code: 'id' };

export const bahasa: AppLanguage = { language: 'Bahasa', iso: 'id', ...indonesia };
export const english: AppLanguage = { language: 'English (Indonesia)', iso: 'en', ...indonesia };

/** The languages of the user interface. */
export const appLanguages = [bahasa, english] as const;

/**
 * The iso codes of `appLanguages`, whose own type knows them only as strings. A new language has
 * to be added to both.
 */
export const languages = ['id', 'en'] as const;

/** The languages that news and posts are offered in. */
export const defaultPref: LanguagePreference[] = [
  { language: 'English', iso: 'en', emoji: '🇺🇸', country: 'United States', country_code: 'us', isSelected: true },
  { language: 'Indonesian', iso: 'id', ...indonesia, isSelected: true },
  { language: 'Hindi', iso: 'hi', emoji: '🇮🇳', country: 'India', country_code: 'in', isSelected: true },
  { language: 'Japanese', iso: 'ja', emoji: '🇯🇵', country: 'Japan', country_code: 'jp', isSelected: true },
  { language: 'Hausa', iso: 'ng', emoji: '🇳🇬', country: 'Nigeria', country_code: 'ng', isSelected: true },
];
