/** The time one day from now. */
export function tomorrow(now = new Date()): Date {
  const date = new Date(now);
  date.setDate(date.getDate() + 1);
  return date;
}

/** The date that counts for a chosen one. A day that has begun already counts as tomorrow. */
export const expiryFor = (chosen: Date, now = new Date()): Date => (chosen > now ? chosen : tomorrow(now));

/** Whether a date is still to come, so that buyers would see the listing. An old draft may hold a past date. */
export const isAhead = (date: string, now = new Date()): boolean => new Date(date) > now;
