import { digitsFrom } from './digits.ts';

/** The customer numbers of Siti and Budi, which are on their first receipts. */
export const customers = { Siti: '531200012345', Budi: '531200067890' } as const;

const known: Record<string, string> = { [customers.Siti]: 'Siti Aminah', [customers.Budi]: 'Budi Santoso' };
const firstNames = ['Ratna', 'Dedi', 'Wahyu', 'Sri', 'Eko', 'Tuti', 'Rudi', 'Indah', 'Slamet', 'Yanti'];
const lastNames = ['Suryani', 'Kurniawan', 'Handayani', 'Saputra', 'Utami', 'Gunawan', 'Astuti', 'Hartono'];

/** The owner of a number at a bank or a biller, always the same person. Numbers that end in 000 have none. */
export function holderOf(number: string): string | undefined {
  if (!/^\d{10,16}$/.test(number) || number.endsWith('000')) return undefined;
  const [first = 0, last = 0] = digitsFrom(`holder ${number}`, 2);
  return known[number] ?? `${firstNames[Number(first)]} ${lastNames[Number(last) % lastNames.length]}`;
}
