export type Queue = ReturnType<typeof queue>;

/** Runs work in the order of the calls, one at a time. A failure doesn't stop the rest. */
export function queue() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(work: () => Promise<Result>): Promise<Result> => {
    const done = last.then(work, work);
    last = done;
    return done;
  };
}

/** A queue for each key. */
export function queues() {
  const all = new Map<string, Queue>();
  return (key: string): Queue => {
    const own = all.get(key) ?? queue();
    all.set(key, own);
    return own;
  };
}
