/*
 * Names a day by comparing calendar days, not hours. The locale import registers Indonesian with
 * dayjs, which otherwise couldn't format in it.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/id';

type Words = { today: string; yesterday: string; language: string };

/** How a day is called in a conversation. */
export function dayLabel(moment: Date | null, now: Date, { today, yesterday, language }: Words): string {
  if (!moment) return '';
  const day = dayjs(moment).locale(language);
  if (day.isSame(now, 'day')) return today;
  // Comes before the year is compared, so on 1 January the day before is still "yesterday".
  if (day.isSame(dayjs(now).subtract(1, 'day'), 'day')) return yesterday;
  return day.format(day.isSame(now, 'year') ? 'dddd, D MMMM' : 'D MMMM YYYY');
}
