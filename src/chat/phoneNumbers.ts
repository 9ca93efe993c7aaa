/** One written number. It ends at a word, a second number or a dialling sign: "ext 5" behind it isn't part of it. */
const written = /\+?\d[^\p{L}+,;:#*/&|]*/u;

/**
 * A number of the phone book written like the chat server's user names: international, digits only. `country` is the
 * dialing code for numbers without one.
 */
export function normalizeNumber(text: string, country: string): string {
  // Business cards write "+62 (0)811" for both ways to dial.
  const number = written.exec(text.replace(/\s/g, '').replace('(0)', ''))?.[0] ?? '';
  const digits = number.replace(/\D/g, '');
  if (number.startsWith('+')) return digits;
  if (number.startsWith('00')) return digits.slice(2);
  if (number.startsWith('0')) return country + digits.slice(1);
  // The number is long enough to contain its dialing code already.
  if (country && number.length > 10 && number.startsWith(country)) return digits;
  return country + digits;
}
