import { later } from '@/components/Layout/later';
import type { LoadPage, PageRow } from './page.ts';

const notBuilt: LoadPage = async () => (await import('@/components/pages/NotBuiltScreen')).NotBuiltScreen;

/** What draws the page of a row. One that isn't built yet says so. */
export const laterPage = (row: () => Promise<PageRow | undefined>) =>
  later<object>(async () => {
    const { screen, firstForm } = (await row()) ?? {};
    return (screen ?? firstForm ?? notBuilt)();
  });
