import {
  setAsarCorrection,
  setAsrCalculation,
  setDzuhurCorrection,
  setHighAltitude,
  setImsakCorrection,
  setIshaCorrection,
  setMaghribCorrection,
  setMidnightCorrection,
  setMidnightMode,
  setPrayerMethod,
  setSubuhCorrection,
  setSunriseCorrection,
  setSunsetCorrection,
} from '@/store/preferences';

/** The values that the automatic settings use. The angles, the place and the alarms stay the user's. */
export const automaticPrayerTimes = () => [
  setPrayerMethod(99),
  setAsrCalculation(0),
  setMidnightMode(0),
  setHighAltitude(3),
  setImsakCorrection(2),
  setSunriseCorrection(-4),
  setSunsetCorrection(3),
  setMidnightCorrection(2),
  setSubuhCorrection(2),
  setIshaCorrection(3),
  setAsarCorrection(3),
  setMaghribCorrection(3),
  setDzuhurCorrection(4),
];
