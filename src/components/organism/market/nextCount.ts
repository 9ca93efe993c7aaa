let count = 0;

/**
 * Numbers requests and confirmed changes, since answers overtake each other: the last word is the last confirmed
 * change, or what was asked for after it.
 */
export function nextCount(): number {
  count += 1;
  return count;
}
