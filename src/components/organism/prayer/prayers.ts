/** The seven times of a day, in the day's order. People see `name`, the services and the stored lists use `api`. */
export const prayers = [
  { name: 'Imsak', api: 'Imsak' },
  { name: 'Subuh', api: 'Fajr' },
  { name: 'Sunrise', api: 'Sunrise' },
  { name: 'Zuhur', api: 'Dhuhr' },
  { name: 'Asar', api: 'Asr' },
  { name: 'Magrib', api: 'Maghrib' },
  { name: 'Isya', api: 'Isha' },
] as const;

export type Prayer = (typeof prayers)[number];
export type PrayerName = Prayer['name'];
export type ApiName = Prayer['api'];

/** The times of a day, as the service sends them: "HH:mm", by API name. */
export type Times = Record<ApiName, string>;

/** The API name of a prayer that people call `name`; any other text comes back unchanged. */
export const prayerConversion = (name: string): string => prayers.find(prayer => prayer.name === name)?.api ?? name;
