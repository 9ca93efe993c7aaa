/**
 * A day's prayer times with the service's names. Tests look for them on the screen, in the alarms and in the countdown.
 */
export const prayerTimes = {
  Imsak: '04:29',
  Fajr: '04:39',
  Sunrise: '05:52',
  Dhuhr: '12:11',
  Asr: '15:24',
  Maghrib: '18:17',
  Isha: '19:28',
};
