import { Networking } from 'react-native';
import type { Path } from '@/platform/address';
import { folder, fs } from '@/platform/files/onDisk';
import { askHiddenPage } from '@/platform/hiddenPage';
import { isIOS } from '@/platform/os';

/**
 * Cookies and whatever else web pages store. On an iPhone each page has its own, which end with it. On Android all pages share
 * them, for as long as the app runs and its user is signed in.
 */
const sites = new Set<string>();

export function noteSite(address: string) {
  if (!isIOS && /^https?:/.test(address)) sites.add(new URL(address).origin);
}

/** Has the next user begin at every site as nobody. After `time` milliseconds nothing more is emptied: they may be here. */
export async function forgetPages(time: number): Promise<void> {
  const ending = new AbortController();
  const timer = setTimeout(() => ending.abort(), time);
  await new Promise(resolve => Networking.clearCookies(resolve));
  // One after the other: a cheap phone has no room for many pages at once.
  for (const site of Array.from(sites)) {
    const asked = { page: 'emptying', call: 'emptySite()', site, signal: ending.signal } as const;
    if (await askHiddenPage(asked)) sites.delete(site);
  }
  clearTimeout(timer);
}

/** Removes what pages stored before the app was closed. It has to run before the first page of this start. */
export async function forgetLastRun(): Promise<void> {
  if (isIOS) return;
  const stored: Path = `${folder('MainBundleDir')}/app_webview/Default`;
  if (await fs.exists(stored)) await fs.unlink(stored);
}
