import { arrivingLinks, waitingLink } from '@/platform/device/arrivals';

/** The link that opened the app: one that arrived before the app listened, else the page's own address. */
export const initialLink = async (): Promise<string | null> => waitingLink() ?? globalThis.location?.href ?? null;

/** Links that arrive while the app runs. */
export const onLink = (listener: (url: string) => void): (() => void) => arrivingLinks.listen(listener);

/** Programs in the form of an address would run inside the app. */
const programs = /^\s*(javascript|data|vbscript|blob):/i;

/** Opens an address beside the app; false when nothing can. */
export async function openOutside(url: string): Promise<boolean> {
  if (programs.test(url) || !URL.canParse(url) || typeof document === 'undefined') return false;
  const link = document.createElement('a');
  link.href = url;
  // A phone number or a mail has no page of its own to open.
  if (/^https?:/i.test(url)) link.target = '_blank';
  link.rel = 'noopener noreferrer';
  link.click();
  return true;
}
