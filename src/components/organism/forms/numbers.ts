/** "15.000" and "15,000", as people here write fifteen thousand. */
const grouped = /^[1-9]\d{0,2}([.,])\d{3}(\1\d{3})*$/;
const whole = /^\d{1,12}$/;
const measured = /^\d{1,9}([.,]\d{1,9})?$/;

/**
 * A whole number above 0, as a service reads it; `undefined` for anything else. A plain number stays as it was typed.
 */
export function wholeNumber(typed: string): string | undefined {
  const said = typed.trim();
  const plain = grouped.test(said) ? said.replace(/[.,]/g, '') : said;
  if (!whole.test(plain) || Number(plain) === 0) return undefined;
  return plain === said ? typed : plain;
}

/** A length or weight above 0, with a point or a comma. */
export function measure(typed: string): string | undefined {
  const said = typed.trim();
  if (!measured.test(said)) return undefined;
  const plain = said.replace(',', '.');
  if (Number(plain) === 0) return undefined;
  return plain === said ? typed : plain;
}
