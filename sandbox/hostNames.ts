import { type EditionRow, editions } from '../src/config/editions.ts';

/** Names that lead to this machine, and bare addresses: no other site can have them lead to itself. */
const own = /^(localhost|[\w.-]+\.localhost|[\d.]+|\[[\da-f:]+\])(:\d+)?$/;

const strangers = 'kabar.localhost';
/** All that a stranger's site has. */
const strangersPages = /^\/(pages\/|service\/files\/|video\.html$)/;

/**
 * Where pages of strangers come from: for browsers from another site than the app's, whose storage they must not reach.
 * Phones nearby know no such name.
 */
export function strangersAt(origin: string): string {
  const url = new URL(origin);
  if (/(^|\.)localhost$/.test(url.hostname)) url.hostname = strangers;
  return url.origin;
}

export const isStrangers = (host = '') => host.startsWith(strangers);

/**
 * Whether somebody may ask for an address. The services hear the pages of their own address, and what is no page, like
 * the app on a phone nearby; no other site, whatever name it makes lead here.
 */
export function mayAsk({ host = '', origin }: { host?: string; origin?: string }, path: string): boolean {
  if (!own.test(host)) return false;
  return isStrangers(host) ? strangersPages.test(path) : !origin || origin === `http://${host}`;
}

/** Whether the page is asked for by another machine's browser, which keeps nothing safe at such an address. */
export const isFromNearby = (hostname: string) => /^[\d.]+$/.test(hostname) && !hostname.startsWith('127.');

/** The edition that lives at a name like `orvane.localhost`. */
export const editionOf = (hostname: string): EditionRow | undefined =>
  Object.values(editions).find(({ variant }) => hostname === `${variant}.localhost`);
