/**
 * A number of the phone book as the chat server names its users: the international number, digits only. `country` is
 * the dialing code for numbers that are written without one.
 */
export function normalizeNumber(written: string, country: string): string {
  const number = written.replace(/\s/g, '');
  const digits = number.replace(/\D/g, '');
  if (number.startsWith('+')) return digits;
  if (number.startsWith('00')) return digits.slice(2);
  if (number.startsWith('0')) return country + digits.slice(1);
  // Long enough to have its dialing code already.
  if (country && number.length > 10 && number.startsWith(country)) return digits;
  return country + digits;
}
