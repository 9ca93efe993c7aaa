import { createHash, randomInt } from 'node:crypto';

const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';
const idLength = 17;

export const newId = (length = idLength) => Array.from({ length }, () => alphabet[randomInt(alphabet.length)]).join('');

/**
 * An id that is always the same for the same words, so that the apps still know people, first messages and posts after
 * a reset.
 */
export const idFrom = (...words: (string | number)[]) =>
  Array.from(
    createHash('sha256').update(words.join('/')).digest().subarray(0, idLength),
    byte => alphabet[byte % alphabet.length],
  ).join('');
