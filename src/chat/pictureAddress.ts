import { hosts } from '@/config/hosts';
import type { ChatUser } from '@/store/user';

/** Servers may read `%2f` as a slash before they look for ways up. */
const leadsUp = (path: string) => /(^|[/\\])\.\.([/\\]|$)/.test(path.replace(/%2f/gi, '/').replace(/%5c/gi, '\\'));

/** The path comes from whoever sent the message: nothing when it leads to another host, or to another service. */
function fileUrl(path: string): URL | undefined {
  if (!path.startsWith('/')) return undefined;
  const home = new URL(`${hosts.chatProduction}/`);
  const url = new URL(`${hosts.chatProduction}${path}`);
  return url.href.startsWith(home.href) && !leadsUp(url.pathname) ? url : undefined;
}

/** Where a file of the chat server lies. */
export const fileAddress = (path: string): string | undefined => fileUrl(path)?.href;

/** The same for a picture, with the login that opens it. */
export function pictureAddress(path: string, { id = '', token = '' }: ChatUser): string | undefined {
  const url = fileUrl(path);
  url?.searchParams.set('rc_uid', id);
  url?.searchParams.set('rc_token', token);
  return url?.href;
}
