import { useSyncExternalStore } from 'react';
import { later } from '@/components/Layout/later';
import { emitter } from '@/platform/emitter';
import { whenIdle } from '@/platform/whenIdle';
import type { Page, PageRow } from './page.ts';

type Rows = Record<string, PageRow | undefined>;

let rows: Rows = {};
const arrived = emitter();

/**
 * Loads the rows of all pages. They are many, so they come once the first page is on screen, or earlier if another page
 * is opened.
 */
async function fetchRows(): Promise<Rows> {
  const { pages } = await import('./pages.ts');
  if (rows !== pages) {
    rows = pages;
    arrived.send();
  }
  return rows;
}

/** The rows, as far as they are loaded. */
export const useRows = () => useSyncExternalStore(arrived.listen, () => rows);

const made = new Map<string, ReturnType<typeof later<object>>>();

async function fetchPage(name: string): Promise<Page> {
  const row = (await fetchRows())[name];
  if (!row) throw new Error(`No page ${name}`);
  return row.screen();
}

/** The component for a page's name, in the main stack and in tabs. */
export function pageOf(name: string) {
  const page = made.get(name) ?? later<object>(() => fetchPage(name));
  made.set(name, page);
  return page;
}

/** Loads the code of the pages that are one step from the home, one by one, while the user looks at the home. */
export async function fetchNearPages() {
  for (const [name, row] of Object.entries(await fetchRows())) {
    if (!row?.isNear) continue;
    await whenIdle();
    await pageOf(name).fetch();
  }
}
