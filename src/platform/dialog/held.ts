import { createContext, useContext, useState } from 'react';

/** The texts that are typed in a dialog; emptied when it is closed. */
export const Held = createContext<Map<string, string> | undefined>(undefined);

/**
 * A text typed in a dialog. It is still there when the dialog comes back after another page has covered its own; outside
 * of dialogs it is a state like any other.
 */
export function useHeldText(name: string, first = '') {
  const held = useContext(Held);
  const [text, setText] = useState(() => held?.get(name) || first);
  const write = (next: string | ((text: string) => string)) =>
    setText(before => {
      const written = typeof next === 'string' ? next : next(before);
      held?.set(name, written);
      return written;
    });
  return [text, write] as const;
}
