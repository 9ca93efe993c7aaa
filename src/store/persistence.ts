import type { Reducer, Store, UnknownAction } from 'redux';
import { onAppState } from '@/platform/appState';
import { keyValue, secure } from '@/platform/storage';
import { fits, inTurn, seal, unseal } from './storage';

/** Each slice has an entry of its own. */
const entryOf = (name: string) => `state.${name}`;
/** Older versions stored all slices in this one. */
const OLDER = 'root';

/** Slices that aren't stored: who is online is asked for again at each start. */
const passingSlices = new Set(['activeUsers']);

/** Slices without which nobody is signed in. */
const signInSlices = ['auth', 'userData'];

/**
 * Slices with data of the services, which comes in bursts and can be fetched again: it is written together, this long
 * after the first change. The others hold the user's actions, and are written at once: the app may be closed the next
 * moment.
 */
const patientSlices = new Set([
  'server',
  'messages',
  'room',
  'rooms',
  'serverlogin',
  'activeUsers',
  'createChannel',
  'contacts',
  'stream',
  'cacheData',
  'prayerTimes',
]);
/** Fields that can wait as well; the rest of their slices holds the user's actions. */
const patientFields = new Set(['marketplace.cart', 'marketplace.cartid', 'marketplace.ownLines']);
const PAUSE = 300;

/** In milliseconds: after a failed write, the pause before the next try. The phone may be full or busy only for now. */
const RETRY = 5000;

/** The fields in which two records differ. */
const changesOf = (before: object, now: object) => {
  const known = new Map(Object.entries(before));
  return Object.entries(now).flatMap(([field, value]) => (known.get(field) === value ? [] : field));
};

function parseRecord(text: string | null): object {
  const value: unknown = JSON.parse(text ?? '');
  if (typeof value !== 'object' || value === null) throw new Error('Not a record');
  return value;
}

/** The slices' texts in an older version's entry. If that entry is damaged, all of them are. */
function olderTexts(kept: string): (name: string) => unknown {
  try {
    const texts = new Map(Object.entries(parseRecord(kept)));
    return name => texts.get(name);
  } catch {
    return () => '';
  }
}

/**
 * Stores each slice of the tree encrypted in an entry of its own, writes the slices that have changed, and brings all
 * back at the start: `restore` makes the action that puts a whole tree in place.
 */
export function persist<Tree extends Record<string, object>>(
  store: Store<Tree>,
  reducer: Reducer<Tree>,
  restore: (tree: Tree) => UnknownAction,
) {
  const initial = store.getState();
  const names = Object.keys(initial).filter(name => !passingSlices.has(name));
  /** Each slice as it is stored. One without an entry has its initial value. */
  const stored = new Map<string, object>(Object.entries(initial));
  let hasOlder = false;
  let seen = initial;
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Whether a write waits for its turn. It will include all changes until then. */
  let isQueued = false;
  let restored = false;
  const waiting: (() => void)[] = [];

  /** Writes all changed slices or none: they belong together. */
  async function write(tree: Tree) {
    const changed = Object.entries(tree).filter(([name, slice]) => names.includes(name) && stored.get(name) !== slice);
    const texts = await Promise.all(
      changed.map(async ([name, slice]) => [entryOf(name), await seal(JSON.stringify(slice))] as const),
    );
    const written = texts.filter(([, text]) => fits(text));
    if (written.length < texts.length) console.warn('A part of the state is too long to be stored');
    await keyValue.setAll(written);
    for (const [name, slice] of changed) stored.set(name, slice);
    if (hasOlder) await keyValue.remove(OLDER);
    hasOlder = false;
  }

  function logFailure(error: unknown) {
    console.warn('The state was not stored', error);
    timer ??= setTimeout(save, RETRY);
  }

  function save() {
    clearTimeout(timer);
    timer = undefined;
    if (isQueued) return;
    isQueued = true;
    void inTurn(() => {
      isQueued = false;
      return write(store.getState());
    }).catch(logFailure);
  }

  /** Ends when all changes so far are stored. */
  function flush(): Promise<void> {
    if (timer) save();
    return inTurn(async () => undefined);
  }

  function saveSoon() {
    timer ??= setTimeout(save, PAUSE);
  }

  function noteChange() {
    const before = seen;
    seen = store.getState();
    const changed = changesOf(before, seen);
    const isHurried = (name: string) =>
      !patientSlices.has(name) &&
      changesOf(before[name] ?? {}, seen[name] ?? {}).some(field => !patientFields.has(`${name}.${field}`));
    if (changed.some(isHurried)) save();
    else if (changed.length > 0) saveSoon();
  }

  /**
   * The stored tree, and the names of its damaged slices. Slices that an older version didn't have get their initial
   * value.
   */
  async function read() {
    secure.prepare();
    const [older = null, ...texts] = await inTurn(() => keyValue.getAll([OLDER, ...names.map(entryOf)]));
    hasOlder = older !== null;
    const olderText = older === null ? () => undefined : olderTexts(older);
    const damaged: string[] = [];
    const slices = await Promise.all(
      names.map(async (name, at) => {
        const text = texts[at] ?? olderText(name);
        if (typeof text !== 'string') return [];
        // Damaged slices, and those from the older entry, have to be written again.
        stored.set(name, {});
        try {
          const slice = { ...initial[name], ...parseRecord(await unseal(text)) };
          if (texts[at]) stored.set(name, slice);
          return [[name, slice] as const];
        } catch {
          damaged.push(name);
          return [];
        }
      }),
    );
    return { tree: { ...initial, ...Object.fromEntries(slices.flat()) }, damaged };
  }

  /**
   * Restores the state; true when the user's sign-in was damaged. Then nobody can use the data that is left on the
   * phone.
   */
  async function start(): Promise<boolean> {
    const { tree, damaged } = await read();
    // Only the names: an error could contain stored data.
    if (damaged.length) console.warn(`Damaged in the stored state: ${damaged.join(', ')}`);
    const isLost = damaged.some(name => signInSlices.includes(name));
    restored = true;
    store.dispatch(restore(isLost ? initial : tree));
    seen = store.getState();
    store.subscribe(noteChange);
    for (const task of waiting) task();
    if (hasOlder) saveSoon();
    onAppState(state => {
      if (state === 'background') void flush();
    });
    return isLost;
  }

  return {
    /** Ends when the stored tree is in place, or the initial one where there was none. */
    ready: start(),

    /** Runs a task as soon as the tree is in place, before anything is drawn from it. */
    onRestored(task: () => void) {
      if (restored) task();
      else waiting.push(task);
    },

    flush,

    /** Stores an action's changes before the app shows them, so that they are still true after a restart. */
    storeFirst: (action: UnknownAction): Promise<void> =>
      inTurn(async () => {
        await write(reducer(store.getState(), action)).catch(logFailure);
        store.dispatch(action);
      }),

    /** Removes the stored state. It is written again only after the next change. */
    purge(): Promise<void> {
      clearTimeout(timer);
      timer = undefined;
      return inTurn(async () => {
        await keyValue.remove(OLDER, ...names.map(entryOf));
        for (const [name, slice] of Object.entries(initial)) stored.set(name, slice);
      });
    },
  };
}
