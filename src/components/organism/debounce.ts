/**
 * Limits how often an action runs. Usually it runs once the calls have stopped for `wait` ms, with the last call's
 * arguments; with `immediate` it runs at the first call, and those that follow closely are dropped.
 */
export function debounce<Arguments extends unknown[]>(
  action: (...given: Arguments) => unknown,
  wait: number,
  immediate = false,
) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let run = () => {};

  const limited = function (this: unknown, ...given: Arguments) {
    const first = timer === undefined;
    clearTimeout(timer);
    run = () => {
      stop();
      if (!immediate) action.apply(this, given);
    };
    timer = setTimeout(run, wait);
    if (immediate && first) action.apply(this, given);
  };

  const stop = () => {
    clearTimeout(timer);
    timer = undefined;
  };
  /** Runs a waiting call at once. */
  const finish = () => {
    if (timer !== undefined) run();
  };
  return Object.assign(limited, { stop, finish });
}
