import { type EditionRow, editions } from '../src/config/editions.ts';

/** Names and bare addresses of this machine. Other sites can't make these lead to themselves. */
const own = /^(localhost|[\w.-]+\.localhost|[\d.]+|\[[\da-f:]+\])(:\d+)?$/;

const strangers = 'kabar.localhost';
/** The paths that exist on other people's sites. */
const strangersPages = /^\/(pages\/|service\/files\/|video\.html$)/;

/**
 * The origin of other people's pages. For browsers it is another site than the app's, so that these pages can't reach
 * the app's storage. Phones nearby don't know such a name.
 */
export function strangersAt(origin: string): string {
  const url = new URL(origin);
  if (/(^|\.)localhost$/.test(url.hostname)) url.hostname = strangers;
  return url.origin;
}

export const isStrangers = (host = '') => host.startsWith(strangers);

/**
 * Whether a request is allowed. The services answer pages of their own address, and callers that are no page, such as
 * the app on a phone nearby. They answer no other site, even if its name leads here.
 */
export function mayAsk({ host = '', origin }: { host?: string; origin?: string }, path: string): boolean {
  if (!own.test(host)) return false;
  return isStrangers(host) ? strangersPages.test(path) : !origin || origin === `http://${host}`;
}

/** Whether a browser on another machine asks for the page: at such an address, browsers offer no safe storage. */
export const isFromNearby = (hostname: string) => /^[\d.]+$/.test(hostname) && !hostname.startsWith('127.');

/** The edition of a host name like `orvane.localhost`. */
export const editionOf = (hostname: string): EditionRow | undefined =>
  Object.values(editions).find(({ variant }) => hostname === `${variant}.localhost`);
