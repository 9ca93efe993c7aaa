import type { Reducer, Store, UnknownAction } from 'redux';
import { onAppState } from '@/platform/appState';
import { keyValue, secure } from '@/platform/storage';
import { inTurn, isSealed, seal, unseal } from './storage';

const ENTRY = 'root';

/**
 * What the services tell in these comes in swarms and can be asked for again: it is written together, this long after the
 * first change. The others hold what the user did, so they are written at once: the app may be closed the next moment.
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
/** These fields can wait as well; the rest of their slices is what the user did. */
const patientFields = new Set(['marketplace.cart', 'marketplace.cartid', 'marketplace.ownLines']);
const PAUSE = 300;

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

/**
 * Keeps the store's tree in one entry, each slice as an encrypted text of its own, and brings it back at the start:
 * `restore` makes the action that puts a whole tree in place.
 */
export function persist<Tree extends Record<string, object>>(
  store: Store<Tree>,
  reducer: Reducer<Tree>,
  restore: (tree: Tree) => UnknownAction,
) {
  /** What was stored last: the whole, and each slice beside the record that it was made from. */
  let stored: string | null = null;
  const texts = new Map<string, { slice: object; text: string }>();
  let seen = store.getState();
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** A write waits for its turn, and takes along whatever changes until then. */
  let isQueued = false;
  let restored = false;
  const waiting: (() => void)[] = [];
  let inTheClear = false;

  async function textOf(name: string, slice: object): Promise<string> {
    const known = texts.get(name);
    if (known?.slice === slice) return known.text;
    const text = await seal(JSON.stringify(slice));
    texts.set(name, { slice, text });
    return text;
  }

  async function write(tree: Tree) {
    const slices = Object.entries(tree);
    const pairs = await Promise.all(slices.map(async ([name, slice]) => [name, await textOf(name, slice)]));
    const text = JSON.stringify(Object.fromEntries(pairs));
    if (text === stored) return;
    await keyValue.set(ENTRY, text);
    stored = text;
  }

  const logFailure = (error: unknown) => console.warn('The state was not stored', error);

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

  /** Ends when all that changed so far is stored. */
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

  /** The stored tree; what it lacks, because an older version wrote it, keeps its initial value. */
  async function read(initial: Tree): Promise<Tree> {
    secure.prepare();
    const found = await inTurn(() => keyValue.get(ENTRY));
    if (found === null) return initial;
    const kept = new Map(Object.entries(parseRecord(found)));
    const slices = await Promise.all(
      Object.entries(initial).map(async ([name, fields]) => {
        const text = kept.get(name);
        if (typeof text !== 'string') return [name, fields] as const;
        const slice = { ...fields, ...parseRecord(await unseal(text)) };
        if (isSealed(text)) texts.set(name, { slice, text });
        else inTheClear = true;
        return [name, slice] as const;
      }),
    );
    stored = found;
    return { ...initial, ...Object.fromEntries(slices) };
  }

  async function start() {
    let tree = store.getState();
    try {
      tree = await read(tree);
    } catch {
      // The error stays out of the log: it can quote what was stored.
      console.warn('The stored state is damaged, so the app starts afresh');
    }
    restored = true;
    store.dispatch(restore(tree));
    seen = store.getState();
    store.subscribe(noteChange);
    for (const task of waiting) task();
    // An older version stored its secrets as they were: writing encrypts them.
    if (inTheClear) saveSoon();
    onAppState(state => {
      if (state === 'background') void flush();
    });
  }

  return {
    /** Ends when the stored tree is in place, or the initial one because there was none to use. */
    ready: start(),

    /** Runs a task as soon as the tree is in place, before anything is drawn from it. */
    onRestored(task: () => void) {
      if (restored) task();
      else waiting.push(task);
    },

    flush,

    /** Stores what an action brings before anybody sees it: what the app shows then is still so after a restart. */
    storeFirst: (action: UnknownAction): Promise<void> =>
      inTurn(async () => {
        await write(reducer(store.getState(), action)).catch(logFailure);
        store.dispatch(action);
      }),

    /** Removes what is stored. Nothing is written again before the next change. */
    purge(): Promise<void> {
      clearTimeout(timer);
      timer = undefined;
      return inTurn(async () => {
        await keyValue.remove(ENTRY);
        stored = null;
      });
    },
  };
}
