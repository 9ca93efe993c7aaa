import { useSyncExternalStore } from 'react';
import { signal } from '@/platform/signal';
import { laterPage } from './laterPage';
import type { Page, PageRow } from './page.ts';

type Rows = Record<string, PageRow | undefined>;

let rows: Rows = {};
const arrived = signal();

/**
 * The rows of all pages. They grow with each feature, so they come once the first page is on screen, or when another one
 * is opened before that.
 */
export async function fetchRows(): Promise<Rows> {
  const { pages } = await import('./pages.ts');
  if (rows !== pages) {
    rows = pages;
    arrived.send();
  }
  return rows;
}

/** As far as they have come. */
export const useRows = () => useSyncExternalStore(arrived.listen, () => rows);

const made = new Map<string, Page>();

/** The page that a name stands for, in the main stack and in tabs alike. */
export function pageOf(name: string): Page {
  const page = made.get(name) ?? laterPage(async () => (await fetchRows())[name]);
  made.set(name, page);
  return page;
}
