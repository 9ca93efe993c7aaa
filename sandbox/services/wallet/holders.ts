import { digitsFrom } from './digits.ts';

/** Customer numbers of people who sign in; they stand on their first receipts. */
export const customers = { Siti: '531200012345', Budi: '531200067890' } as const;

const known: Record<string, string> = { [customers.Siti]: 'Siti Aminah', [customers.Budi]: 'Budi Santoso' };
const firstNames = ['Ratna', 'Dedi', 'Wahyu', 'Sri', 'Eko', 'Tuti', 'Rudi', 'Indah', 'Slamet', 'Yanti'];
const lastNames = ['Suryani', 'Kurniawan', 'Handayani', 'Saputra', 'Utami', 'Gunawan', 'Astuti', 'Hartono'];

/** Whose number it is at a bank or a biller: always the same person. Numbers that end in 000 belong to nobody. */
export function holderOf(number: string): string | undefined {
  if (!/^\d{10,16}$/.test(number) || number.endsWith('000')) return undefined;
  const [first = 0, last = 0] = digitsFrom(`holder ${number}`, 2);
  return known[number] ?? `${firstNames[Number(first)]} ${lastNames[Number(last) % lastNames.length]}`;
}
