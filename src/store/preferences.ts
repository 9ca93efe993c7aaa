import { appTypes } from './actionTypes';
import { type AppLanguage, defaultPref, english, type LanguagePreference } from './appLanguages';
import { type Received, slice } from './slice';

type Stream = {
  /** Videos of the feed play without sound. */
  mute: boolean;
  /** The last reply about the user's own profile, shown until the next one comes. */
  streamProfile: Received | '';
  tagUserData: unknown[];
  /** Address of the user's picture. */
  profileImage: string;
  isZoom: boolean;
  /** The number of unread chat messages, like "(3)"; empty when there are none. */
  count: string;
};

const stream = slice<Stream>({
  mute: true,
  streamProfile: '',
  tagUserData: [],
  profileImage: '',
  isZoom: false,
  count: '',
});
export const streamReducer = stream.reducer;
export const setMute = stream.set(appTypes.MUTE, 'mute');
export const setProfile = stream.set(appTypes.PROFILE, 'streamProfile');
export const setProfileImage = stream.set(appTypes.SET_PROFILE_IMAGE, 'profileImage');
export const setTagUsreData = stream.set(appTypes.SET_TAG_USER_DATA, 'tagUserData');
export const toogleZoom = stream.set(appTypes.ZOOM, 'isZoom');
export const setChatCount = stream.set(appTypes.SET_CHAT_COUNT, 'count');

type Preferences = {
  language: AppLanguage;
  /** The user has chosen the language, so the phone's own no longer counts. */
  languageChosen: boolean;
  newsPrefrences: LanguagePreference[];
  kavelaPrefrences: LanguagePreference[];
  /** The prayers whose azan alarm is on, by the service's names. */
  prayers: string[];
  /** Azan alarms are silent until this time, in milliseconds. */
  mutePrayer: number | '';
  /** The alarm's tone for each prayer, by the names that the user sees. */
  customChannel: Record<string, string>;
  alaramPlayed: boolean;
  /** The convention for the times; 99 uses the two angles. */
  prayerMethod: number;
  asrCalculation: number;
  latitudeAdjustmentMethod: number;
  midnightMode: number;
  fajrAngle: number;
  ishaAngle: number;
  subuhCorrection: number;
  dzuhurCorrection: number;
  asarCorrection: number;
  maghribCorrection: number;
  ishaCorrection: number;
  imsakCorrection: number;
  sunriseCorrection: number;
  sunsetCorrection: number;
  MidnightCorrection: number;
  isAutoSettings: boolean;
  useCurrentLocation: boolean;
  /** The place of the prayer times, in the geocoder's words. */
  prayerLocation: Received | '';
  prayerLatitude: number | '';
  prayerLongitude: number | '';
};

const { reducer, set, copy, change } = slice<Preferences>({
  language: english,
  languageChosen: false,
  newsPrefrences: defaultPref,
  kavelaPrefrences: defaultPref,
  prayers: ['Imsak', 'Fajr', 'Sunrise', 'Dhuhr', 'Asr', 'Maghrib', 'Isha'],
  mutePrayer: '',
  customChannel: {
    Imsak: 'azan',
    Subuh: 'azan',
    Sunrise: 'azan',
    Zuhur: 'azan',
    Asar: 'azan',
    Magrib: 'azan',
    Isya: 'azan',
  },
  alaramPlayed: false,
  prayerMethod: 99,
  asrCalculation: 0,
  latitudeAdjustmentMethod: 3,
  midnightMode: 0,
  fajrAngle: 20,
  ishaAngle: 18,
  subuhCorrection: 2,
  dzuhurCorrection: 4,
  asarCorrection: 3,
  maghribCorrection: 3,
  ishaCorrection: 3,
  imsakCorrection: 2,
  sunriseCorrection: -4,
  sunsetCorrection: 3,
  MidnightCorrection: 2,
  isAutoSettings: true,
  useCurrentLocation: true,
  prayerLocation: '',
  prayerLatitude: '',
  prayerLongitude: '',
});
export const prefrencesReducer = reducer;

/** Sets the language that the user has chosen. */
export const setAppLanguage = change(appTypes.SET_APP_LANGUAGE, 'language', (state, language: AppLanguage) => ({
  ...state,
  language,
  languageChosen: true,
}));
/** Sets the phone's language, for users who have chosen none. */
export const followPhoneLanguage = set('PHONE_LANGUAGE', 'language');
export const setNewsPrefrences = copy(appTypes.SET_NEWS_PREFRENCES, 'newsPrefrences', 'payload');
export const setKavelaPrefrences = copy(appTypes.SET_KAVELA_PREFRENCES, 'kavelaPrefrences', 'payload');
export const setPrayerNotification = copy('PRAYER_SETTING', 'prayers', 'payload');
export const mutePrayer = set('MUTE_PRAYER', 'mutePrayer', 'time');
export const setAlramTone = set('SET_ALARAM_TONE', 'customChannel', 'payload');
export const tooglePrayerAlaram = set('TOOGLE_ALARM', 'alaramPlayed', 'payload');
export const setPrayerMethod = set(appTypes.SET_PRAYER_METHOD, 'prayerMethod', 'payload');
export const setAsrCalculation = set(appTypes.SET_ASR_CALCULATION, 'asrCalculation', 'payload');
export const setHighAltitude = set(appTypes.SET_HIGH_LATITUDE, 'latitudeAdjustmentMethod', 'payload');
export const setMidnightMode = set(appTypes.SET_MIDNIGHT_MODE, 'midnightMode', 'payload');
export const setFajrAngle = set(appTypes.SET_FAJR_ANGLE, 'fajrAngle', 'payload');
export const setIshaAngle = set(appTypes.SET_ISHA_ANGLE, 'ishaAngle', 'payload');
export const setSubuhCorrection = set(appTypes.SUBUH_CORRECTION, 'subuhCorrection', 'payload');
export const setDzuhurCorrection = set(appTypes.DZUHUR_CORRECTION, 'dzuhurCorrection', 'payload');
export const setAsarCorrection = set(appTypes.ASAR_CORRECTION, 'asarCorrection', 'payload');
export const setMaghribCorrection = set(appTypes.MAGHRIB_CORRECTION, 'maghribCorrection', 'payload');
export const setIshaCorrection = set(appTypes.ISHA_CORRECTION, 'ishaCorrection', 'payload');
export const setImsakCorrection = set(appTypes.ImsakCorrection, 'imsakCorrection', 'payload');
export const setSunriseCorrection = set(appTypes.SunriseCorrection, 'sunriseCorrection', 'payload');
export const setSunsetCorrection = set(appTypes.SunsetCorrection, 'sunsetCorrection', 'payload');
export const setMidnightCorrection = set(appTypes.MidnightCorrection, 'MidnightCorrection', 'payload');
export const setAutoSettings = set(appTypes.SET_AUTO_SETTINGS, 'isAutoSettings', 'payload');
export const setUseCurrentLocation = set(appTypes.SET_USE_CURRENT_LOCATION, 'useCurrentLocation', 'payload');
export const setPrayerLocation = set(appTypes.SET_PRAYER_LOCATION, 'prayerLocation', 'payload');
export const setPrayerLat = set(appTypes.SET_PRAYER_LAT, 'prayerLatitude', 'payload');
export const setPrayerLong = set(appTypes.SET_PRAYER_LONG, 'prayerLongitude', 'payload');
