/**
 * A value that the simulated phone keeps while it is off. Without the browser's storage it lasts as long as the page.
 */
export function kept<Value>(name: string, initial: Value) {
  const key = `phone.${name}`;
  // Opened only when it is used: the browser takes a while for it.
  const disk = () => (typeof localStorage === 'undefined' ? undefined : localStorage);
  const read = (): Value => {
    try {
      const stored = disk()?.getItem(key);
      return stored ? JSON.parse(stored) : initial;
    } catch {
      return initial;
    }
  };
  let held: { value: Value } | undefined;
  return {
    get: () => {
      held ??= { value: read() };
      return held.value;
    },
    set(value: Value) {
      held = { value };
      disk()?.setItem(key, JSON.stringify(value));
    },
  };
}
