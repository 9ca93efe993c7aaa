/**
 * Lets work run once at a time for each key. Whoever comes while it runs shares one further run, which takes in what
 * happened since the one under way began.
 */
export function sharedRuns<More extends unknown[]>(work: (key: string, ...more: More) => Promise<void>) {
  const latest = new Map<string, Promise<void>>();
  const waiting = new Map<string, Promise<void>>();
  return (key: string, ...more: More): Promise<void> => {
    const shared = waiting.get(key);
    if (shared) return shared;
    const before = latest.get(key)?.catch(() => {}) ?? Promise.resolve();
    const run = before.then(() => {
      waiting.delete(key);
      return work(key, ...more);
    });
    waiting.set(key, run);
    latest.set(key, run);
    return run;
  };
}
