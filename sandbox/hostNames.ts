import { type EditionRow, editions } from '../src/config/editions.ts';

/** Names that lead to this machine, and bare addresses, which no other site can claim as its name. */
const own = /^(localhost|.+\.localhost|[\d.]+|\[.+\])$/;

/** Whether a page with this origin is served from this machine or its neighbourhood. */
export function isOwnAddress(origin: string): boolean {
  try {
    return own.test(new URL(origin).hostname);
  } catch {
    return false;
  }
}

/**
 * Where pages of strangers come from: for browsers from another site than the app's, whose storage they must not reach.
 * Phones nearby know no such name.
 */
export function strangersAt(origin: string): string {
  const url = new URL(origin);
  if (/(^|\.)localhost$/.test(url.hostname)) url.hostname = 'kabar.localhost';
  return url.origin;
}

/** The edition that lives at a name like `orvane.localhost`; phones nearby come by a bare address and get the first one. */
export function editionOf(hostname: string): EditionRow | undefined {
  const nearby = /^[\d.]+$/.test(hostname) && !hostname.startsWith('127.');
  const name = nearby ? 'novaren' : hostname.replace(/\.localhost$/, '');
  return Object.values(editions).find(({ variant }) => variant === name);
}
