/** A value that the simulated phone keeps while it is off; without the browser's storage, as long as it runs. */
export function kept<Value>(name: string, initial: Value) {
  const key = `phone.${name}`;
  const disk = typeof localStorage === 'undefined' ? undefined : localStorage;
  const read = (): Value => {
    try {
      const stored = disk?.getItem(key);
      return stored ? JSON.parse(stored) : initial;
    } catch {
      return initial;
    }
  };
  let value = read();
  return {
    get: () => value,
    set(next: Value) {
      value = next;
      disk?.setItem(key, JSON.stringify(next));
    },
  };
}
