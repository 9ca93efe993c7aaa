import {
  allowScreenCaptureAsync,
  disableAppSwitcherProtectionAsync,
  enableAppSwitcherProtectionAsync,
  preventScreenCaptureAsync,
} from 'expo-screen-capture';
import { useEffect } from 'react';
import { isIOS } from '@/platform/os';

const pages = new Set<symbol>();

/** Ignores a failure: on a system that can't hide a page, the page is shown all the same. */
const tried = (work: Promise<void>) => void work.catch(() => undefined);

function hide() {
  tried(preventScreenCaptureAsync());
  // Android keeps such a page out of the list of running apps by itself.
  if (isIOS) tried(enableAppSwitcherProtectionAsync(1));
}

function show() {
  tried(allowScreenCaptureAsync());
  if (isIOS) tried(disableAppSwitcherProtectionAsync());
}

/** As long as the page is open, nobody can take a picture or a film of it, nor see it in the list of running apps. */
export function useHiddenPage() {
  useEffect(() => {
    const page = Symbol();
    pages.add(page);
    if (pages.size === 1) hide();
    return () => {
      pages.delete(page);
      if (pages.size === 0) show();
    };
  }, []);
}
