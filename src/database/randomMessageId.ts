const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** An id for a message. The phone chooses it, so that a message that is sent again stays one message. */
export const randomMessageId = (length: number): string =>
  Array.from({ length: Math.max(0, length) }, () => ALPHABET[Math.floor(Math.random() * ALPHABET.length)]).join('');
