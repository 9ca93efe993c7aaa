import { Networking } from 'react-native';
import type { Path } from '@/platform/address';
import { folder, fs } from '@/platform/files/onDisk';
import { askHiddenPage } from '@/platform/hiddenPage';
import { isIOS } from '@/platform/os';

/**
 * The sites whose pages were open. On an iPhone each page has a storage of its own, which ends with it. On Android all
 * pages share cookies and storage, for as long as the app runs and its user is signed in.
 */
const sites = new Set<string>();

export function noteSite(address: string) {
  if (!isIOS && /^https?:/.test(address)) sites.add(new URL(address).origin);
}

/**
 * Removes the sites' cookies and storage, so that no page knows the next user. It stops after `time` milliseconds,
 * since the next user may be there by then.
 */
export async function forgetPages(time: number): Promise<void> {
  const ending = new AbortController();
  const timer = setTimeout(() => ending.abort(), time);
  await new Promise(resolve => Networking.clearCookies(resolve));
  // One at a time: a cheap phone has too little memory for many pages at once.
  for (const site of Array.from(sites)) {
    const asked = { page: 'emptying', call: 'emptySite()', site, signal: ending.signal } as const;
    if (await askHiddenPage(asked)) sites.delete(site);
  }
  clearTimeout(timer);
}

/**
 * Removes everything that pages stored before the app was closed. It must run before this start opens its first page.
 */
export async function forgetLastRun(): Promise<void> {
  if (isIOS) return;
  const stored: Path = `${folder('MainBundleDir')}/app_webview/Default`;
  if (await fs.exists(stored)) await fs.unlink(stored);
}
