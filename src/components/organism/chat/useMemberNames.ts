import { useEffect, useSyncExternalStore } from 'react';
import { isRecord, list, text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { useContactNames } from '@/chat/ContactNames';
import { AppDatabase } from '@/database/AppDatabase';
import { emitter } from '@/platform/emitter';

/**
 * How people call themselves, by their user names; empty for those of whom nobody can tell any more. Undefined until
 * they have been read.
 */
let names: ReadonlyMap<string, string> | undefined;
const changed = emitter();
let stop: (() => void) | undefined;

/** The first who asks has them kept up to date from then on. */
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
  // Who has left isn't among them, and isn't asked for again.
  const row = { id: unknown, _id: unknown, username: unknown };
  await AppDatabase.active.action(write => write.put('mentions', [row, ...members]));
}

/**
 * The names of people in a room of whom the server tells by user names alone: who was added, who is typing. `person`, if
 * neither the phone book nor this phone knows them, is asked for.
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
