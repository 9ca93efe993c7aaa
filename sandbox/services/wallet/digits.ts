import { createHash } from 'node:crypto';

/** Digits that look drawn by lot, and are the same for the same words. */
export function digitsFrom(words: string, count: number): string {
  const digest = createHash('sha512').update(words).digest();
  return Array.from(digest.subarray(0, count), byte => byte % 10).join('');
}
