import { text } from '../read';

/** Whether the same was said. */
export const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** What was typed, without what services leave out: blanks around it, and a phone's own line ends. */
const plain = (typed: unknown) => text(typed).replaceAll('\r\n', '\n').trim();
/** Whether a service has a text as it was typed. */
export const isTyped = (found: unknown, typed: unknown) => plain(found) === plain(typed);
