import { number, text } from '@/api/read';

/** An amount in whole rupiah. */
export type Rupiah = number;

/** The rupiah in a text or number; `undefined` unless that is a whole amount above zero. */
export function rupiahOf(value: unknown): Rupiah | undefined {
  const digits = text(value);
  return /^[1-9]\d{0,11}$/.test(digits) ? Number(digits) : undefined;
}

/**
 * An amount as Indonesians write it: 1500000 is "1.500.000". Fractions, which services and sums leave behind, are
 * rounded: nobody pays them. A text that isn't an amount stays as it is.
 */
export function grouped(amount: Rupiah | string): string {
  const sum = number(amount);
  return sum === undefined ? String(amount) : String(Math.round(sum)).replace(/\B(?=(\d{3})+$)/g, '.');
}

/** An amount with its currency: "Rp 1.500.000". Some pages write the currency in their own way. */
export const inRupiah = (amount: Rupiah | string, before = 'Rp ') => before + grouped(amount);

/** Cents, with the comma that Indonesians write: "$16,60". */
const inDollars = (cents: number) => `$${grouped(Math.floor(cents / 100))},${String(cents % 100).padStart(2, '0')}`;

/** An amount with its currency, for a sentence. */
export const inMoney = ({ amount, currency }: { amount: number; currency?: 'USD' }) =>
  currency ? inDollars(amount) : inRupiah(amount);
