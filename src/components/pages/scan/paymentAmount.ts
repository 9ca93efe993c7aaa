import { wholeNumber } from '@/components/organism/forms/numbers';

/** The price in a code, as the text that the amount begins with. */
export const startAmount = (price: string) => (Number(price) ? price : '0');

/**
 * The sum for this number of people, in whole rupiah; `undefined` if the text isn't an amount that can be paid. Codes
 * write cents, and people write points between the thousands.
 */
export function amountFor(typed: string, people: number): number | undefined {
  const said = typed.trim().replace(/[.,]\d{0,2}$/, '');
  const [whole] = /^\d{1,12}(?!\d)/.exec(wholeNumber(said) ?? said) ?? [];
  return whole === undefined ? undefined : Number(whole) * people;
}
