export type Queue = ReturnType<typeof queue>;

/** Work that waits its turn: what is asked for last also happens last, whatever became of the rest. */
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
