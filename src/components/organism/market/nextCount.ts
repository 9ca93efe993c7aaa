let count = 0;

/**
 * Counts what is asked for and what is confirmed. Answers overtake each other: the last word is the last confirmed
 * change, or what was asked for after that.
 */
export function nextCount(): number {
  count += 1;
  return count;
}
