import { createContext, useContext, useEffect, useState } from 'react';

/** The texts that are typed in a dialog, by name. They are forgotten when it is opened anew. */
export const Held = createContext<Map<string, string> | undefined>(undefined);

/**
 * A text typed in a dialog. It survives while another page covers the dialog's own; outside of dialogs it is a state
 * like any other.
 */
export function useHeldText(name: string, first = '') {
  const held = useContext(Held);
  const [text, setText] = useState(() => held?.get(name) ?? first);
  const write = (next: string | ((text: string) => string)) =>
    setText(before => {
      const written = typeof next === 'string' ? next : next(before);
      held?.set(name, written);
      return written;
    });
  return [text, write] as const;
}

/** The same for other values than texts. `all` holds them by dialog. */
export function useHeld<Value>(all: WeakMap<object, Value>, first: Value) {
  const held = useContext(Held);
  const [value, setValue] = useState(() => (held && all.get(held)) ?? first);
  useEffect(() => {
    if (held) all.set(held, value);
  }, [all, held, value]);
  return [value, setValue] as const;
}
