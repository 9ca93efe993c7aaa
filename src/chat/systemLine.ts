import { text } from '@/api/read';
import type { Author } from '@/database/messageShape';
import { inSentence } from '@/translations/inSentence';

export type Event = { t?: string | null; role?: string | null; msg?: string | null; u?: Author | null };

const aboutPeople = ['subscription-role-added', 'ru', 'ul', 'au'];

/** The user name of the person in a system message. */
export const personIn = (event: Event | null | undefined) =>
  event && aboutPeople.includes(text(event.t)) ? text(event.msg) : '';

/** The text of a system message, such as "Ana is admin now"; undefined for a message from a person. */
export function systemLine({ t, role, msg, u }: Event, nameOf: (userName: string) => string | null) {
  const who = inSentence(nameOf(text(msg)) ?? text(msg));
  const by = inSentence(nameOf(text(u?.username)) ?? (text(u?.name) || text(u?.username)));
  if (t === 'subscription-role-added' && role === 'owner') return `${who} is admin now`;
  if (t === 'ru') return `${by} removed ${who}`;
  if (t === 'ul') return `${who} left`;
  if (t === 'au') return `${by} added ${who} `;
  if (t === 'r') return `${by} changed subject`;
  return undefined;
}
