/** The longest part of a name that is shown. */
const LONGEST_NAME = 40;

/** Signs that change the writing direction of all that follows. */
const turns = /[\u202a-\u202e\u2066-\u2069]/g;

/** Letters that are written from right to left, such as Hebrew and Arabic. */
const fromRight = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/;

/**
 * A text that somebody has written, such as a name or a comment, for use in the app's own sentence: it is shortened,
 * and can't turn the sentence's direction.
 */
export function inSentence(value: string, longest = LONGEST_NAME): string {
  // A letter has up to two units. The rest of a very long text needn't be looked at.
  const letters = [...value.slice(0, 2 * longest + 1)];
  const short = letters.length > longest ? `${letters.slice(0, longest).join('')}…` : value;
  const own = short.replace(turns, '');
  return fromRight.test(own) ? `\u200e\u2068${own}\u2069` : own;
}
