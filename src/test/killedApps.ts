/** What stays on the phone when an app is killed. */
export const disk = new Map<string, string>();

let latest = 0;

/** The app that runs now. */
export const appNow = () => latest;

/** Kills the app that runs, and gives the next one its own modules: they find what the last one stored. */
export function killApp() {
  latest += 1;
  jest.resetModules();
}

/** Whatever a killed app still wanted to do never happens. */
export const whileAlive = <Value>(value: Value, app: number): Value | Promise<Value> =>
  app === latest ? value : new Promise(() => {});

/** The entries as the running app has them. */
export function entriesOnDisk() {
  const app = latest;
  return {
    atHand: () => undefined,
    get: async (name: string) => whileAlive(disk.get(name) ?? null, app),
    async set(name: string, text: string) {
      // As on a phone, what is written is there only a little later.
      await new Promise(rest => setTimeout(rest, 20));
      return whileAlive(app === latest && void disk.set(name, text), app);
    },
    remove: async (name: string) => whileAlive(app === latest && void disk.delete(name), app),
  };
}
