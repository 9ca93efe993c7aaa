import dayjs from 'dayjs';
import { daysBetween } from '@/components/organism/calendar/days';
import { type Day, dayOf } from '@/platform/days';

export type Trip = { selectedStartDate: Day; selectedEndDate: Day };
export const noDays: Trip = { selectedStartDate: '', selectedEndDate: '' };

export const tripLength = ({ selectedStartDate, selectedEndDate }: Trip) =>
  daysBetween(selectedStartDate, selectedEndDate);

/** Whether the trip would begin before today. */
export const hasBegun = ({ selectedStartDate }: Trip, now = new Date()) => selectedStartDate < dayOf(now);

/** The trip after a tap on a day. The second tap ends the trip, unless it is on or before the first day. */
export const tripAfterTap = ({ selectedStartDate, selectedEndDate }: Trip, day: Day): Trip =>
  selectedStartDate && !selectedEndDate && day > selectedStartDate
    ? { selectedStartDate, selectedEndDate: day }
    : { selectedStartDate: day, selectedEndDate: '' };

/** The days on which a trip can be: from today, for a year. */
export const bookableDays = (now: Date): [first: Day, last: Day] => [
  dayOf(now),
  dayOf(new Date(now.getFullYear() + 1, now.getMonth(), now.getDate())),
];

/**
 * A day of travel as the insurer gets it. The lists read it as UTC, and show the right day nearly everywhere on earth.
 */
export const travelDay = (day: Day) => `${day}T10:00:00Z`;

/** A day in the given order, such as "DD-MM-YYYY". */
export function writtenDay(day: string, format: 'DD-MM-YYYY' | 'MM-DD-YYYY'): string {
  const [year = '', month = '', number = ''] = day.slice(0, 10).split('-');
  return (format === 'DD-MM-YYYY' ? [number, month, year] : [month, number, year]).join('-');
}

/** The day of a service's time, in the phone's time zone; empty if it can't be read. */
export function dayOfMoment(moment: string, format: 'MMM DD YYYY' | 'MMM-DD-YYYY'): string {
  const date = dayjs(moment);
  return moment && date.isValid() ? date.format(format) : '';
}
