import { arrivingLinks, waitingLink } from '@/platform/device/arrivals';

/** The link that opened the app: one that arrived before the app listened, else the page's own address. */
export const initialLink = async (): Promise<string | null> => waitingLink() ?? globalThis.location?.href ?? null;

/** Links that arrive while the app runs. */
export const onLink = (listener: (url: string) => void): (() => void) => arrivingLinks.listen(listener);

/** Addresses that contain a program: it would run inside the app. */
const programs = /^\s*(javascript|data|vbscript|blob):/i;

/** Opens an address outside the app; false when that isn't possible. */
export async function openOutside(url: string): Promise<boolean> {
  if (programs.test(url) || !URL.canParse(url) || typeof document === 'undefined') return false;
  const link = document.createElement('a');
  link.href = url;
  // Phone numbers and mail addresses open no page.
  if (/^https?:/i.test(url)) link.target = '_blank';
  link.rel = 'noopener noreferrer';
  link.click();
  return true;
}
