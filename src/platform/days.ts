import dayjs from 'dayjs';

/** A calendar day on the phone's clock, written YYYY-MM-DD, so that it can be stored and compared. */
export type Day = string;

export const dayOf = (moment: Date): Day => dayjs(moment).format('YYYY-MM-DD');

/** A day for services that want a moment: noon in Greenwich is on the same day wherever the app is used. */
export const noonText = (date: Date): string => `${dayOf(date)}T12:00:00.000Z`;

/** A moment as insurer and laboratory read it: the phone's own time, marked as if it were Greenwich's. */
export const greenwichText = (moment = new Date()): string => dayjs(moment).format('YYYY-MM-DDTHH:mm:ss[Z]');

/** A part of a time as clocks show it: "07". */
export const twoDigits = (part: number): string => String(Math.floor(part)).padStart(2, '0');

/** The zone's name, which browsers and phones add in their own language. */
const zoneName = / \(.*$/;

/** A moment as services and older tables write it: "Fri Jan 01 2027 09:30:00 GMT+0700". */
export const longDate = (moment: Date): string => moment.toString().replace(zoneName, '');

/** The milliseconds of a moment in that format; not a number when there is none. */
export const readLongDate = (text: string | null | undefined): number => Date.parse((text ?? '').replace(zoneName, ''));
