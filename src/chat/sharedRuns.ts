const nothing = () => {};

/**
 * Runs work once at a time for each key. All calls during a run share one further run, which finds what has changed
 * since the first began.
 */
export function sharedRuns<More extends unknown[], Result>(work: (key: string, ...more: More) => Promise<Result>) {
  const ends = new Map<string, Promise<void>>();
  const waiting = new Map<string, Promise<Result>>();
  return (key: string, ...more: More): Promise<Result> => {
    const shared = waiting.get(key);
    if (shared) return shared;
    const run = (ends.get(key) ?? Promise.resolve()).then(() => {
      waiting.delete(key);
      return work(key, ...more);
    });
    waiting.set(key, run);
    ends.set(key, run.then(nothing, nothing));
    return run;
  };
}
