import { createHash } from 'node:crypto';

/** Digits that look random, but are always the same for the same words. */
export function digitsFrom(words: string, count: number): string {
  const digest = createHash('sha512').update(words).digest();
  return Array.from(digest.subarray(0, count), byte => byte % 10).join('');
}
