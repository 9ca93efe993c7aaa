/*
 * Joins the label of each time to the preference that holds its correction and to the action that
 * changes it. `satisfies` checks the field names against `corrections` and keeps them literal, but
 * it doesn't check that `set` fits its `field`, so a new row needs care there.
 */
import type { corrections } from '@/components/organism/prayer/prayerQuery';
import {
  setAsarCorrection,
  setDzuhurCorrection,
  setImsakCorrection,
  setIshaCorrection,
  setMaghribCorrection,
  setMidnightCorrection,
  setSubuhCorrection,
  setSunriseCorrection,
  setSunsetCorrection,
} from '@/store/preferences';

/** The times that can be moved by some minutes. */
export const correctionRows = [
  { label: 'Imsak', field: 'imsakCorrection', set: setImsakCorrection },
  { label: 'Subuh', field: 'subuhCorrection', set: setSubuhCorrection },
  { label: 'Sunrise', field: 'sunriseCorrection', set: setSunriseCorrection },
  { label: 'Zuhur', field: 'dzuhurCorrection', set: setDzuhurCorrection },
  { label: 'Asar', field: 'asarCorrection', set: setAsarCorrection },
  { label: 'Magrib', field: 'maghribCorrection', set: setMaghribCorrection },
  { label: 'Sunset', field: 'sunsetCorrection', set: setSunsetCorrection },
  { label: 'Isya', field: 'ishaCorrection', set: setIshaCorrection },
  { label: 'Midnight', field: 'MidnightCorrection', set: setMidnightCorrection },
] as const satisfies readonly { label: string; field: (typeof corrections)[number]; set: unknown }[];

/**
 * A union of the single rows, so that checking `field` also narrows `set` to the action of that
 * row.
 */
export type CorrectionRow = (typeof correctionRows)[number];
