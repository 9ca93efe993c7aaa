import type { Day } from '@/platform/days';

const LENGTH = 86_400_000;

export const daysBetween = (first: Day, last: Day): number => (Date.parse(last) - Date.parse(first)) / LENGTH;

export const monthOf = (day: Day) => day.slice(0, 7);

export function monthAfter(month: string, count: number): string {
  const [year = 0, number = 0] = month.split('-').map(Number);
  return new Date(Date.UTC(year, number - 1 + count)).toISOString().slice(0, 7);
}

/** The weeks of a month, from Sunday to Saturday, with the days of its neighbours that fill them. */
export function weeksOf(month: string): Day[][] {
  const first = Date.parse(`${month}-01`);
  const before = new Date(first).getUTCDay();
  const count = daysBetween(`${month}-01`, `${monthAfter(month, 1)}-01`);
  return Array.from({ length: Math.ceil((before + count) / 7) }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) =>
      new Date(first + (week * 7 + weekday - before) * LENGTH).toISOString().slice(0, 10),
    ),
  );
}
