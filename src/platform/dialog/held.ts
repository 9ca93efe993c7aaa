import { createContext, useContext, useState } from 'react';

/** The texts that are typed in a dialog; emptied when it is closed. */
export const Held = createContext<Map<string, string> | undefined>(undefined);

/** A text typed in a dialog. It is still there when the dialog comes back after another page has covered its own. */
export function useHeldText(name: string, first = ''): [string, (text: string) => void] {
  const held = useContext(Held);
  const [text, setText] = useState(() => held?.get(name) ?? first);
  const type = (next: string) => {
    held?.set(name, next);
    setText(next);
  };
  return [text, type];
}
