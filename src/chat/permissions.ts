import { at, isRecord, list, text } from '@/api/read';
import { hosts } from '@/config/hosts';
import { AppDatabase } from '@/database/AppDatabase';
import type { SubscriptionRecord } from '@/database/tables';
import { store } from '@/store/store';
import { chatClient } from './currentClient';

/** Copies the server's list of permissions. It never fails: without an answer the old list stays. */
export async function getPermissions(): Promise<void> {
  try {
    const client = await chatClient();
    const reply = await client.get('permissions.list');
    if (at(reply, 'success') !== true) return;
    const permissions = list(at(reply, 'permissions'))
      .filter(isRecord)
      .filter(({ _id }) => text(_id));
    await client.whenIdle();
    await AppDatabase.active.action(write =>
      write.put(
        'permissions',
        permissions.map(({ _id, roles, _updatedAt }) => ({ id: _id, roles, _updatedAt })),
      ),
    );
  } catch {
    // The app asks for the permissions again at the next login.
  }
}

/**
 * Whether the signed-in user has each of these permissions in a room. One that can't be looked up counts as missing.
 */
export async function hasPermission(names: string[], rid: string): Promise<Record<string, boolean>> {
  const [room, permissions] = await Promise.all([
    getRoom(rid).catch(() => undefined),
    AppDatabase.active.fetch('permissions', { where: { id: { in: names } } }).catch(() => []),
  ]);
  const { user } = store.getState().serverlogin;
  const general = user ? (user.roles ?? []) : [];
  const own = new Set([...general, ...(room?.roles ?? []).map(({ value }) => value)]);
  const granted = new Set(permissions.filter(({ roles }) => roles?.some(role => own.has(role))).map(({ id }) => id));
  return Object.fromEntries(names.map(name => [name, room !== undefined && granted.has(name)]));
}

export async function getRoom(rid: string): Promise<SubscriptionRecord> {
  const room = await AppDatabase.active.get('subscriptions', rid);
  if (!room) throw new Error('Room not found');
  return room;
}

const kinds: Record<string, string> = { p: 'group', c: 'channel', d: 'direct' };

/** The name for a link that stands in brackets: the name's own brackets are encoded, since they would end it. */
const inLink = (name: string) => encodeURIComponent(name).replaceAll('(', '%28').replaceAll(')', '%29');

/** The web link of a message; null when its room isn't known. */
export async function getPermalink({ rid, _id }: { rid: string; _id: string }): Promise<string | null> {
  const room = await getRoom(rid).catch(() => undefined);
  return room ? `${hosts.chatProduction}/${kinds[room.t]}/${inLink(room.name)}?msg=${_id}` : null;
}
