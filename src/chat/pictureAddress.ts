import { hosts } from '@/config/hosts';
import type { ChatUser } from '@/store/user';

/**
 * Where a file of the chat server lies. The path comes from whoever sent the message, so it must not lead to another
 * host; undefined for one that could.
 */
export const fileAddress = (path: string): string | undefined =>
  path.startsWith('/') ? `${hosts.chatProduction}${path}` : undefined;

/** The same for a picture, with the login that opens it. */
export function pictureAddress(path: string, { id = '', token = '' }: ChatUser): string | undefined {
  const address = fileAddress(path);
  return address && `${address}?${new URLSearchParams({ rc_uid: id, rc_token: token })}`;
}
