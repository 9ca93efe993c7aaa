/*
 * Turns a Press into its effect, told apart by the key it holds: a page, a tab, an outside
 * address, a notice, a menu or a document. The menu stays in state until closeMenu is called.
 */
import { useState } from 'react';
import { openDocument } from '@/components/organism/openDocument';
import { navigate, openTab } from '@/navigation/go';
import { openOutside } from '@/platform/links';
import { alert } from '@/platform/notices';
import type { HomeIcon } from './homeContent';
import type { HomeSpec, Press } from './homeSpec';

/** Carries out the result of a press. */
export function usePress({ documents }: HomeSpec) {
  const [isFetching, setIsFetching] = useState(false);
  const [menu, setMenu] = useState<HomeIcon>();

  function press(action: Press | undefined) {
    // An icon that meets none of its home's rules has no action.
    if (!action) return;
    if ('open' in action) navigate(action.open, action.params);
    else if ('tab' in action) openTab(action.tab, action.page, action.params);
    else if ('outside' in action) void openOutside(action.outside).catch(() => false);
    else if ('say' in action) alert(action.say);
    else if ('menu' in action) setMenu(action.menu);
    else if (!isFetching) {
      // While one document is being fetched, a press on another does nothing; openDocument reports
      // the state through onFetching.
      const { tellsRefusal } = documents;
      void openDocument(action.document, { tellsRefusal, onFetching: setIsFetching });
    }
  }

  return { press, isFetching, menu, closeMenu: () => setMenu(undefined) };
}
