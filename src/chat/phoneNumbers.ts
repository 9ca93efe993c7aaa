/** A word, a second number or a dialling sign ends a number: "ext 5" behind it would make it somebody else's. */
const written = /\+?\d[^\p{L}+,;:#*/&|]*/u;

/**
 * A number of the phone book as the chat server names its users: the international number, digits only. `country` is
 * the dialing code for numbers that are written without one.
 */
export function normalizeNumber(text: string, country: string): string {
  // "+62 (0)811" is how business cards name both ways to dial.
  const number = written.exec(text.replace(/\s/g, '').replace('(0)', ''))?.[0] ?? '';
  const digits = number.replace(/\D/g, '');
  if (number.startsWith('+')) return digits;
  if (number.startsWith('00')) return digits.slice(2);
  if (number.startsWith('0')) return country + digits.slice(1);
  // Long enough to have its dialing code already.
  if (country && number.length > 10 && number.startsWith(country)) return digits;
  return country + digits;
}
