import { text } from '../read';

/** Whether two values are equal as data. */
export const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** A typed text without the parts that services change: blanks around it, and the phone's own line ends. */
const plain = (typed: unknown) => text(typed).replaceAll('\r\n', '\n').trim();
/** Whether a service has a text as it was typed. */
export const isTyped = (found: unknown, typed: unknown) => plain(found) === plain(typed);
