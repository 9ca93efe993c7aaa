import dayjs from 'dayjs';
import { daysBetween } from '@/components/organism/calendar/days';
import { type Day, dayOf } from '@/platform/days';

export type Trip = { selectedStartDate: Day; selectedEndDate: Day };
export const noDays: Trip = { selectedStartDate: '', selectedEndDate: '' };

export const tripLength = ({ selectedStartDate, selectedEndDate }: Trip) =>
  daysBetween(selectedStartDate, selectedEndDate);

/** A trip can begin today at the earliest. */
export const hasBegun = ({ selectedStartDate }: Trip, now = new Date()) => selectedStartDate < dayOf(now);

/** The second tap ends the trip, unless it lies on or before the first day. */
export const tripAfterTap = ({ selectedStartDate, selectedEndDate }: Trip, day: Day): Trip =>
  selectedStartDate && !selectedEndDate && day > selectedStartDate
    ? { selectedStartDate, selectedEndDate: day }
    : { selectedStartDate: day, selectedEndDate: '' };

/** Trips can be chosen for a year. */
export const bookableDays = (now: Date): [first: Day, last: Day] => [
  dayOf(now),
  dayOf(new Date(now.getFullYear() + 1, now.getMonth(), now.getDate())),
];

/** The lists read it as UTC, and show the right day nearly everywhere on earth. */
export const travelDay = (day: Day) => `${day}T10:00:00Z`;

/** A day by its parts, such as "DD-MM-YYYY". */
export function writtenDay(day: string, form: 'DD-MM-YYYY' | 'MM-DD-YYYY'): string {
  const [year = '', month = '', number = ''] = day.slice(0, 10).split('-');
  return (form === 'DD-MM-YYYY' ? [number, month, year] : [month, number, year]).join('-');
}

/** What a service tells as a moment, as a day of the phone's time zone. Nothing for what can't be read. */
export function dayOfMoment(moment: string, form: 'MMM DD YYYY' | 'MMM-DD-YYYY'): string {
  const date = dayjs(moment);
  return moment && date.isValid() ? date.format(form) : '';
}
