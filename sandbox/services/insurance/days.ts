/** Calendar days, read from the first ten letters of a date text; the time of day doesn't count. */

const DAY = 86_400_000;

/** The calendar day of a value; undefined if it isn't one. */
export function dayOf(value: unknown): string | undefined {
  const day = /^(\d{4}-\d\d-\d\d)(T|$)/.exec(String(value))?.[1];
  const moment = day ? new Date(`${day}T00:00:00Z`) : undefined;
  return moment && !Number.isNaN(Number(moment)) && moment.toISOString().startsWith(day ?? '') ? day : undefined;
}

export const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / DAY;

/** Today's date in the time zone where the day ends last. */
export const lastToday = () => new Date(Date.now() - DAY / 2).toISOString().slice(0, 10);

/** A person's age in full years on a day. Somebody born on 29 February has the birthday on 1 March in other years. */
export function ageOn(day: string, birth: string): number {
  const years = Number(day.slice(0, 4)) - Number(birth.slice(0, 4));
  return day.slice(5) < birth.slice(5) ? years - 1 : years;
}
