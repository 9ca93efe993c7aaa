import { createHash, randomInt } from 'node:crypto';

const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';
const idLength = 17;

export const newId = (length = idLength) => Array.from({ length }, () => alphabet[randomInt(alphabet.length)]).join('');

/** The same id for the same words, so that a reset leaves people, first messages and posts as the apps know them. */
export const idFrom = (...words: (string | number)[]) =>
  Array.from(
    createHash('sha256').update(words.join('/')).digest().subarray(0, idLength),
    byte => alphabet[byte % alphabet.length],
  ).join('');
