import { useEffect, useSyncExternalStore } from 'react';
import { isRecord, list, text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { useContactNames } from '@/chat/ContactNames';
import { AppDatabase } from '@/database/AppDatabase';
import { emitter } from '@/platform/emitter';

/**
 * People's own names, by their user names. An empty name means that nobody can tell it any more. `undefined` until they
 * have been read.
 */
let names: ReadonlyMap<string, string> | undefined;
const changed = emitter();
let stop: (() => void) | undefined;

/** The first listener starts the query that keeps the names up to date. */
function listen(listener: () => void) {
  if (!stop) {
    stop = AppDatabase.active.observe('mentions', {}, rows => {
      names = new Map(rows.map(({ username, name }) => [username, name ?? '']));
      changed.send();
    });
  }
  return changed.listen(listener);
}

/** Asks how the members of a room call themselves. */
async function learnNames(rid: string, unknown: string) {
  const { users } = await ChatService.getMentionRoom(rid);
  const members = list(users)
    .filter(isRecord)
    .map(({ _id, username, name }) => ({
      id: text(username),
      _id: text(_id),
      username: text(username),
      name: text(name),
    }));
  // Somebody who has left the room isn't in the answer. Their row without a name keeps the app from asking again.
  const row = { id: unknown, _id: unknown, username: unknown };
  await AppDatabase.active.action(write => write.put('mentions', [row, ...members]));
}

/**
 * Names people in a room of whom the server sends only the user name: who was added, who is typing. If neither the
 * phone book nor this phone knows `person`, the server is asked.
 */
export function useMemberNames(rid: string, person: string) {
  const contactName = useContactNames();
  const known = useSyncExternalStore(listen, () => names);
  const isUnknown = person !== '' && contactName(person) === null && known?.has(person) === false;
  useEffect(() => {
    if (isUnknown) learnNames(rid, person).catch(() => {});
  }, [rid, person, isUnknown]);
  return (userName: string) => contactName(userName) ?? (known?.get(userName) || null);
}
