/** A moment as the marketplace reads it: "Tue Mar 05 2024 14:03:00 GMT+0700". Phones add the name of their zone. */
export const localDateText = (date: Date): string => date.toString().replace(/ \(.*$/, '');
