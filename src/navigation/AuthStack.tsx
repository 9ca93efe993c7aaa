import { later } from '@/components/Layout/later';
import { SignUp } from '@/components/pages/signIn/SignUp';
import { sharedRoutes } from './features/shared.ts';
import { signInRoutes } from './features/signIn.ts';
import { PageStack } from './PageStack';
import type { Page, PageRow } from './page.ts';

const rows: Record<string, PageRow> = { ...signInRoutes, ...sharedRoutes };
const pages: Record<string, Page> = {
  ...Object.fromEntries(Object.entries(rows).map(([name, { screen }]) => [name, later<object>(screen)])),
  // Shown at every first start, so its code comes with the stack.
  SignUp,
};

/** The way into the app. */
export const AuthStack = () => <PageStack pages={pages} rows={rows} />;
