import { useSyncExternalStore } from 'react';
import { later } from '@/components/Layout/later';
import { emitter } from '@/platform/emitter';
import { whenIdle } from '@/platform/whenIdle';
import type { Page, PageRow } from './page.ts';

type Rows = Record<string, PageRow | undefined>;

let rows: Rows = {};
const arrived = emitter();

/**
 * The rows of all pages. They grow with each feature, so they come once the first page is on screen, or when another one
 * is opened before that.
 */
async function fetchRows(): Promise<Rows> {
  const { pages } = await import('./pages.ts');
  if (rows !== pages) {
    rows = pages;
    arrived.send();
  }
  return rows;
}

/** As far as they have come. */
export const useRows = () => useSyncExternalStore(arrived.listen, () => rows);

const made = new Map<string, ReturnType<typeof later<object>>>();

async function fetchPage(name: string): Promise<Page> {
  const row = (await fetchRows())[name];
  if (!row) throw new Error(`No page ${name}`);
  return row.screen();
}

/** The page that a name stands for, in the main stack and in tabs alike. */
export function pageOf(name: string) {
  const page = made.get(name) ?? later<object>(() => fetchPage(name));
  made.set(name, page);
  return page;
}

/** Brings the code of the pages that the home leads to, one after the other, while the user looks at the home. */
export async function fetchNearPages() {
  for (const [name, row] of Object.entries(await fetchRows())) {
    if (!row?.isNear) continue;
    await whenIdle();
    await pageOf(name).fetch();
  }
}
