/** The phone's storage, which stays when an app is killed. */
export const disk = new Map<string, string>();

let latest = 0;

/** The number of the running app. */
export const appNow = () => latest;

/** Kills the running app. The next one gets modules of its own, and finds the stored data of the last one. */
export function killApp() {
  latest += 1;
  jest.resetModules();
}

/** Hands a value to the app that asked for it, but never to one that was killed. */
export const whileAlive = <Value>(value: Value, app: number): Value | Promise<Value> =>
  app === latest ? value : new Promise(() => {});

/** The entries of the running app. */
export function entriesOnDisk() {
  const app = latest;
  return {
    atHand: () => undefined,
    get: async (name: string) => whileAlive(disk.get(name) ?? null, app),
    async set(name: string, text: string) {
      // Written after a short delay, as on phones.
      await new Promise(rest => setTimeout(rest, 20));
      return whileAlive(app === latest && void disk.set(name, text), app);
    },
    remove: async (name: string) => whileAlive(app === latest && void disk.delete(name), app),
  };
}
