import { number, text } from '../../../src/api/read.ts';
import { Refused } from '../../calls.ts';

type Fields = Record<string, unknown>;

/** The meaning of a field that allows only certain words. */
export function choice<Meaning>(fields: Fields, name: string, meanings: Record<string, Meaning>): Meaning {
  const found = Object.entries(meanings).find(([word]) => word === text(fields[name]));
  if (!found) throw new Refused(`"${name}" must be one of: ${Object.keys(meanings).join(', ')}`);
  return found[1];
}

/** A text that a user has typed, unchanged. */
export function writing(fields: Fields, name: string, longest: number): string {
  const written = text(fields[name]);
  if (written.length > longest) throw new Refused(`At most ${longest.toLocaleString('en')} characters, please`);
  return written;
}

export function whole(fields: Fields, name: string, most: number): number {
  const given = number(fields[name]) ?? 0;
  if (Number.isInteger(given) && given >= 1 && given <= most) return given;
  throw new Refused(`"${name}" must be a whole number from 1 to ${most}`);
}

/** The requested page of a list; pages count from 1. */
export function pageOf<Item>(items: readonly Item[], fields: Fields): Item[] {
  const size = whole(fields, 'pageLimit', 50);
  const start = (whole(fields, 'page', 100_000) - 1) * size;
  return items.slice(start, start + size);
}
