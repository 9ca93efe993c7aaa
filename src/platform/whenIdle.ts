/** Waits until the screen has finished what it is doing, but not for long: work must not starve. */
export const whenIdle = () =>
  new Promise<void>(resolve => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => resolve(), { timeout: 300 });
    else setTimeout(resolve);
  });
