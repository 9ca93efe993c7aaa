/** The same time tomorrow. */
export function tomorrow(now = new Date()): Date {
  const date = new Date(now);
  date.setDate(date.getDate() + 1);
  return date;
}

/** What counts as chosen: a day that has begun already means tomorrow. */
export const expiryFor = (chosen: Date, now = new Date()): Date => (chosen > now ? chosen : tomorrow(now));

/** Whether buyers would still see something that ends then. A form of last week may hold a date that has passed. */
export const isAhead = (date: string, now = new Date()): boolean => new Date(date) > now;
