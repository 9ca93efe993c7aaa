/** A person who can be mentioned with "@". "all" and "here" mention many at once. */
export type Callable = { _id: string | number; username: string; name?: string };

const everybody: Callable = { _id: -1, username: 'all' };
const whoIsThere: Callable = { _id: -2, username: 'here' };

/** Names have at most this many letters. */
const LONGEST = 64;

/** The beginning of a name between an "@" and the cursor. A blank has to stand before the "@". */
export const calledName = (before: string): string | undefined =>
  /\s@([A-Za-z0-9._-]+)$/.exec(before.slice(-LONGEST))?.[1];

/** The members whom the beginning of a name can mean. */
export function suggestions(members: readonly Callable[], called: string): Callable[] {
  const wanted = called.toLowerCase();
  const found = members.filter(({ name, username }) => (name || username).toLowerCase().includes(wanted));
  const groups = [whoIsThere, everybody].filter(({ username }) => username.includes(called));
  return [...groups, ...found];
}

/** Completes the name before the cursor. `cursor` is the new place of the cursor. */
export function callIn(text: string, cursor: number, { username, name = '' }: Callable) {
  const called = calledName(text.slice(0, cursor)) ?? '';
  const head = `${text.slice(0, cursor - called.length)}${username || name} `;
  return { text: head + text.slice(cursor), cursor: head.length };
}
