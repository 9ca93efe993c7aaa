import { useEffect } from 'react';
import { useIsDrawn } from '@/platform/firstDrawing';
import { PageStack } from './PageStack';
import type { Page } from './page.ts';
import { fetchNearPages, pageOf, useRows } from './pageRows';
import { routeNames } from './routeNames';
import { BottomStack } from './tabs/BottomStack';

const pages: Record<string, Page> = {
  ...Object.fromEntries(routeNames.map(name => [name, pageOf(name)])),
  // Always shown first, so its code comes with the stack.
  BottomStack,
};

/** Every page of the app, by its name. The first one, the bottom tabs, lies under all others. */
export function MainStack() {
  const isDrawn = useIsDrawn();
  useEffect(() => {
    // A failure is ignored: opening such a page loads it again, and reports an error.
    if (isDrawn) fetchNearPages().catch(() => undefined);
  }, [isDrawn]);
  return <PageStack pages={pages} rows={useRows()} />;
}
