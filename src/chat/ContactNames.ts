import { useSyncExternalStore } from 'react';
import { AppDatabase } from '@/database/AppDatabase';
import { emitter } from '@/platform/emitter';
import { store, useAppSelector } from '@/store/store';
import { finishedSyncing } from '@/store/user';

/** The names of the registered contacts, by user name. Each change makes a new map. */
let names: ReadonlyMap<string, string> = new Map();
const changed = emitter();
let stop: (() => void) | undefined;

const nameIn = (known: ReadonlyMap<string, string>, own: string | undefined, username: string) =>
  username === own ? 'You' : known.get(username) || null;

const ownName = () => store.getState().userData.user.username;

/** The names under which the user keeps people in the phone book. */
export const ContactNames = {
  /** Loads the names and keeps them up to date from then on. */
  init() {
    if (stop) return;
    // A matching that was under way when the app ended doesn't go on: the store must not wait for it.
    store.dispatch(finishedSyncing());
    stop = AppDatabase.active.observe('contacts', { where: { isQxNumber: true } }, rows => {
      names = new Map(rows.map(({ userName, name }) => [userName, name]));
      changed.send();
    });
  },

  /** The name of a registered contact, "You" for the user, or null. Components ask `useContactNames()` instead. */
  getName: (username: string): string | null => nameIn(names, ownName(), username),

  /** As `getName`, but also for contacts who don't use the app. */
  async getNameAsync(username: string): Promise<string | null> {
    if (username === ownName()) return 'You';
    const [contact] = await AppDatabase.active.fetch('contacts', { where: { userName: username }, limit: 1 });
    return contact?.name ?? null;
  },
};

/** As `getName`, for components: they are drawn again when the names change. */
export function useContactNames(): (username: string) => string | null {
  const known = useSyncExternalStore(changed.listen, () => names);
  const own = useAppSelector(({ userData }) => userData.user.username);
  return username => nameIn(known, own, username);
}
