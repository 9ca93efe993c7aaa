const weekdays = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];
const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

/** A stored moment as the day that it is here, like "Tue Mar 5 1991"; nothing stays nothing. */
export function dayText(moment: string): string {
  const date = new Date(moment);
  if (!moment || Number.isNaN(date.getTime())) return '';
  return `${weekdays[date.getDay()]} ${months[date.getMonth()]} ${date.getDate()} ${date.getFullYear()}`;
}
