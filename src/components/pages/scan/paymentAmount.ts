import { wholeNumber } from '@/components/organism/forms/numbers';

/** The price that a code carries, as the text that the payment starts with. */
export const startAmount = (price: string) => (Number(price) ? price : '0');

/**
 * The whole rupiah that a text says, for that many people; nothing when that is no sum that anybody pays. Codes write
 * cents, and people points between the thousands.
 */
export function amountFor(typed: string, people: number): number | undefined {
  const said = typed.trim().replace(/[.,]\d{0,2}$/, '');
  const [whole] = /^\d{1,12}(?!\d)/.exec(wholeNumber(said) ?? said) ?? [];
  return whole === undefined ? undefined : Number(whole) * people;
}
