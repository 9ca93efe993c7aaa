/**
 * The beginning of addresses under which a form finds a file of the outbox. They mean nothing to the browser itself.
 */
export const OUTBOX = 'blob:outbox/';
