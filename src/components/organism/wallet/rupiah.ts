import { text } from '@/api/read';
import { grouped } from '../grouped';

/** Money is counted in whole rupiah. */
export type Rupiah = number;

/** The rupiah that a text or number stands for; nothing unless that is a whole amount above zero. */
export function rupiahOf(value: unknown): Rupiah | undefined {
  const digits = text(value);
  return /^[1-9]\d{0,11}$/.test(digits) ? Number(digits) : undefined;
}

/** An amount as services write it, without its currency. Only a fraction of zeros goes unsaid. */
export function amountFormatter(amount: string): string {
  const [whole = '', fraction = ''] = amount.split('.');
  return grouped(whole) + (Number(fraction) ? `,${fraction}` : '');
}

/** As a sentence says it: "Rp 120.000". */
export const inRupiah = (amount: Rupiah) => `Rp ${amountFormatter(String(amount))}`;

/** Cents, with the comma that Indonesians write: "$16,60". */
const inDollars = (cents: number) => `$${grouped(Math.floor(cents / 100))},${String(cents % 100).padStart(2, '0')}`;

/** An amount with its currency, as a sentence says it. */
export const inMoney = ({ amount, currency }: { amount: number; currency?: 'USD' }) =>
  currency ? inDollars(amount) : inRupiah(amount);
