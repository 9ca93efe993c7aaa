const weekdays = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];
const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

/** The date of a stored moment in the phone's time zone, such as "Tue Mar 5 1991"; empty if there is none. */
export function dayText(moment: string): string {
  const date = new Date(moment);
  if (!moment || Number.isNaN(date.getTime())) return '';
  return `${weekdays[date.getDay()]} ${months[date.getMonth()]} ${date.getDate()} ${date.getFullYear()}`;
}
