/** One store of the browser's own database; in memory if the browser has none. */
export type BrowserStore<Value> = {
  get(key: string): Promise<Value | undefined>;
  /** The values in the order of the keys. */
  getAll(keys: readonly string[]): Promise<(Value | undefined)[]>;
  set(key: string, value: Value): Promise<void>;
  /** Stores all pairs or none. */
  setAll(pairs: readonly (readonly [key: string, value: Value])[]): Promise<void>;
  remove(...keys: string[]): Promise<void>;
  clear(): Promise<void>;
  keys(): Promise<string[]>;
};

const storeNames = ['entries', 'keys', 'files', 'databases'] as const;

function answer<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

let opened: Promise<IDBDatabase> | undefined;

function database(): Promise<IDBDatabase> {
  opened ??= new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('phone', 1);
    request.onupgradeneeded = () => {
      for (const name of storeNames) request.result.createObjectStore(name);
    };
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => {
      // The next call tries to open it again.
      opened = undefined;
      reject(request.error);
    };
  });
  return opened;
}

function memoryStore<Value>(): BrowserStore<Value> {
  const values = new Map<string, Value>();
  return {
    get: async key => values.get(key),
    getAll: async keys => keys.map(key => values.get(key)),
    set: async (key, value) => {
      values.set(key, value);
    },
    async setAll(pairs) {
      for (const [key, value] of pairs) values.set(key, value);
    },
    async remove(...keys) {
      for (const key of keys) values.delete(key);
    },
    clear: async () => values.clear(),
    keys: async () => [...values.keys()],
  };
}

export function browserStore<Value>(name: (typeof storeNames)[number]): BrowserStore<Value> {
  if (typeof indexedDB === 'undefined') return memoryStore();

  /** Ends when the change is on the disk, so that later steps can rely on it. */
  async function change(work: (store: IDBObjectStore) => void) {
    const transaction = (await database()).transaction(name, 'readwrite', { durability: 'relaxed' });
    const done = new Promise<void>((resolve, reject) => {
      transaction.oncomplete = () => resolve();
      transaction.onabort = () => reject(transaction.error);
    });
    work(transaction.objectStore(name));
    // Committed at once, so that the change is stored even if the page is being closed.
    transaction.commit();
    return done;
  }

  return {
    get: async key => answer((await database()).transaction(name).objectStore(name).get(key)),
    async getAll(keys) {
      const store = (await database()).transaction(name).objectStore(name);
      return Promise.all(keys.map(key => answer(store.get(key))));
    },
    set: (key, value) => change(store => store.put(value, key)),
    setAll: pairs =>
      change(store => {
        for (const [key, value] of pairs) store.put(value, key);
      }),
    remove: (...keys) =>
      change(store => {
        for (const key of keys) store.delete(key);
      }),
    clear: () => change(store => store.clear()),
    keys: async () => {
      const keys = await answer((await database()).transaction(name).objectStore(name).getAllKeys());
      return keys.map(String);
    },
  };
}
