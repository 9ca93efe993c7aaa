/** Nobody reads more of a name. */
const LONGEST_NAME = 40;

/** Marks that change the direction of all that follows. */
const turns = /[\u202a-\u202e\u2066-\u2069]/g;

/** Hebrew, Arabic and what is written like them. */
const fromRight = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/;

/** Something of others, such as a name, in a sentence of ours: it neither fills the screen nor turns the sentence around. */
export function inSentence(value: string, longest = LONGEST_NAME): string {
  const letters = value.length > longest ? `${[...value.slice(0, 2 * longest)].slice(0, longest).join('')}…` : value;
  const own = letters.replace(turns, '');
  return fromRight.test(own) ? `\u200e\u2068${own}\u2069` : own;
}
