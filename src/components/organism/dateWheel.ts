/** The rules of a date wheel. Its date keeps the time of day, so that only the day moves. */

const daysIn = (year: number, month: number) => new Date(year, month + 1, 0).getDate();

/** The date with one of its parts turned; a day that the new month lacks becomes its last. */
export function turnDate(date: Date, part: 'year' | 'month' | 'day', value: number): Date {
  const turned = new Date(date);
  const year = part === 'year' ? value : date.getFullYear();
  const month = part === 'month' ? value : date.getMonth();
  const day = part === 'day' ? value : date.getDate();
  turned.setFullYear(year, month, Math.min(day, daysIn(year, month)));
  return turned;
}

export const clampDate = (date: Date, minimum?: Date, maximum?: Date): Date =>
  minimum && date < minimum ? minimum : maximum && date > maximum ? maximum : date;

const range = (from: number, to: number) =>
  Array.from({ length: Math.max(0, to - from) + 1 }, (_, index) => from + index);

/** The values in each column: only dates between the bounds. */
export function wheelColumns(date: Date, minimum?: Date, maximum?: Date) {
  const year = date.getFullYear();
  const month = date.getMonth();
  const first = minimum ?? new Date(1900, 0, 1);
  const last = maximum ?? new Date(2100, 11, 31);
  const atFirst = year === first.getFullYear();
  const atLast = year === last.getFullYear();
  return {
    years: range(first.getFullYear(), last.getFullYear()),
    months: range(atFirst ? first.getMonth() : 0, atLast ? last.getMonth() : 11),
    days: range(
      atFirst && month === first.getMonth() ? first.getDate() : 1,
      atLast && month === last.getMonth() ? last.getDate() : daysIn(year, month),
    ),
  };
}
