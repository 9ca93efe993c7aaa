/** Waits until the screen has finished its work, but at most 300 ms, so that the next work isn't held up. */
export const whenIdle = () =>
  new Promise<void>(resolve => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => resolve(), { timeout: 300 });
    else setTimeout(resolve);
  });
