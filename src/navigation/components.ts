import { later } from '@/components/Layout/later';
import type { Feature, LoadPage, Page } from './page.ts';

const laterPage = (load: LoadPage) => later<object>(load);

/** What draws each of the pages, as far as they are built. */
export function componentsOf(rows: Feature) {
  const components: Record<string, Page | undefined> = {};
  for (const [name, { screen, firstForm }] of Object.entries(rows)) {
    const load = screen ?? firstForm;
    if (load) components[name] = laterPage(load);
  }
  return components;
}

export const notBuilt: Page = laterPage(async () => (await import('@/components/pages/NotBuiltScreen')).NotBuiltScreen);
