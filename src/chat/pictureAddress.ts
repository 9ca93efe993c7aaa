import { hosts } from '@/config/hosts';
import type { ChatUser } from '@/store/user';

/**
 * The path with its dots and slashes decoded: servers may decode them, even more than once, before they check for "..".
 */
const plain = (path: string) =>
  path.replace(/%(?:25)*(2e|2f|5c)/gi, (_, code: string) => String.fromCharCode(Number.parseInt(code, 16)));
const leadsUp = (path: string) => /(^|[/\\])\.\.([/\\]|$)/.test(plain(path));

/**
 * The address of a file's path, which the sender of a message has chosen: undefined when it leads to another host or
 * service.
 */
function fileUrl(path: string): URL | undefined {
  if (!path.startsWith('/')) return undefined;
  const home = new URL(`${hosts.chatProduction}/`);
  const url = new URL(`${hosts.chatProduction}${path}`);
  return url.href.startsWith(home.href) && !leadsUp(url.pathname) ? url : undefined;
}

/** The address of a file on the chat server. */
export const fileAddress = (path: string): string | undefined => fileUrl(path)?.href;

/** The address of a picture, with the login that opens it. */
export function pictureAddress(path: string, { id = '', token = '' }: ChatUser): string | undefined {
  const url = fileUrl(path);
  url?.searchParams.set('rc_uid', id);
  url?.searchParams.set('rc_token', token);
  return url?.href;
}
