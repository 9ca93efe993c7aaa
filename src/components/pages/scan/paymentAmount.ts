/** The price that a code carries, as the text that the payment starts with. */
export const startAmount = (price: string) => (Number(price) ? price : '0');

/** The whole rupiah that a typed text begins with, for that many people; nothing when that is no sum that anybody pays. */
export function amountFor(typed: string, people: number): number | undefined {
  const [whole] = /^\d{1,12}(?!\d)/.exec(typed.trim()) ?? [];
  return whole === undefined ? undefined : Number(whole) * people;
}
