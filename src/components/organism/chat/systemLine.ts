import { text } from '@/api/read';
import type { Author } from '@/database/messageShape';

type Event = { t?: string | null; role?: string | null; msg?: string | null; u?: Author | null };

/** What happened to a room, for the lines that the server itself wrote; undefined for what a person wrote. */
export function systemLine({ t, role, msg, u }: Event, nameOf: (userName: string) => string | null) {
  const named = (userName: unknown) => nameOf(text(userName)) ?? text(userName);
  const who = named(msg);
  const by = named(u?.username);
  if (t === 'subscription-role-added' && role === 'owner') return `${who} is admin now`;
  if (t === 'ru') return `${by} removed ${who}`;
  if (t === 'ul') return `${who} left`;
  if (t === 'au') return `${by} added ${who} `;
  if (t === 'r') return `${by} changed subject`;
  return undefined;
}
