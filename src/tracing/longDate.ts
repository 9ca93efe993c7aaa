/**
 * A moment as the tracing tables and lists keep it, precise to the second: "Fri Jan 01 2027 09:30:00 GMT+0700". Browsers
 * would add the zone's name in their own language, which others can't read.
 */
export const longDate = (moment: Date): string => moment.toString().replace(/ \(.*$/, '');

/** Its milliseconds; not a number when there is no such moment. */
export const momentOf = (text: string | null | undefined): number => Date.parse((text ?? '').replace(/ \(.*$/, ''));
