import { hosts } from '@/config/hosts';
import type { ChatUser } from '@/store/user';

/**
 * Where a message's picture lies, with the login that opens it. The path comes from whoever sent the message, so it must
 * not lead the login to another host; undefined for one that could.
 */
export function pictureAddress(path: string, { id = '', token = '' }: ChatUser): string | undefined {
  if (!path.startsWith('/')) return undefined;
  return `${hosts.chatProduction}${path}?${new URLSearchParams({ rc_uid: id, rc_token: token })}`;
}
