import { at, list, text } from '@/api/read';
import { type ApiName, prayers } from '@/components/organism/prayer/prayers';

/** Numbered from 1. */
export type Month = { year: number; month: number };
export type MonthStep = 1 | -1;

/** A day of the calendar, with texts as the service sent them. */
export type CalendarDay = { date: string; hijri: string; times: Partial<Record<ApiName, string>> };

/** The loaded months, without gaps, and the index of the shown day. */
export type Calendar = { days: readonly CalendarDay[]; shown: number; first: Month; last: Month };

export const calendarMonth = (date: Date): Month => ({ year: date.getFullYear(), month: date.getMonth() + 1 });

export const monthBeside = ({ year, month }: Month, step: MonthStep): Month =>
  calendarMonth(new Date(year, month - 1 + step, 1));

const readDay = (day: unknown): CalendarDay => ({
  date: text(at(day, 'date', 'readable')),
  hijri: [['day'], ['month', 'en'], ['year']].map(path => text(at(day, 'date', 'hijri', ...path))).join(' '),
  times: Object.fromEntries(prayers.map(({ api }) => [api, text(at(day, 'timings', api))])),
});

/** The days of a month; empty for an answer that failed. */
export const readMonth = (answer: unknown): CalendarDay[] =>
  at(answer, 'success') === true ? list(at(answer, 'prayerTimings', 'data')).map(readDay) : [];

/** A calendar with one month, open at this date, or at the last day that the service sent. */
export const openedOn = (date: Date, days: readonly CalendarDay[]): Calendar => ({
  days,
  shown: Math.min(date.getDate(), days.length) - 1,
  first: calendarMonth(date),
  last: calendarMonth(date),
});

/** Turns to the next or the previous day; `undefined` if its month isn't loaded yet. */
export const turnDay = (calendar: Calendar, step: MonthStep): Calendar | undefined =>
  calendar.days[calendar.shown + step] && { ...calendar, shown: calendar.shown + step };

/** Adds a month at the end or the beginning, and turns to its nearest day. */
export function withMonth({ days, first, last }: Calendar, step: MonthStep, more: readonly CalendarDay[]): Calendar {
  return step === 1
    ? { days: [...days, ...more], shown: days.length, first, last: monthBeside(last, step) }
    : { days: [...more, ...days], shown: more.length - 1, first: monthBeside(first, step), last };
}
