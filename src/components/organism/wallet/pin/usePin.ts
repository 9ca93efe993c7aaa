import { useRef, useState } from 'react';

export const PIN_LENGTH = 4;

/** A PIN while it is typed on the app's keypad. It is stored nowhere else, and goes with its page. */
export function usePin(onFull: (pin: string) => void = () => undefined) {
  const [pin, setPin] = useState('');
  // Two quick taps come before the first one is drawn.
  const typed = useRef('');
  const become = (next: string) => {
    typed.current = next;
    setPin(next);
  };
  return {
    pin,
    onDigit(digit: string) {
      if (typed.current.length === PIN_LENGTH) return;
      become(typed.current + digit);
      if (typed.current.length === PIN_LENGTH) onFull(typed.current);
    },
    onDelete: () => become(typed.current.slice(0, -1)),
    clear: () => become(''),
  };
}
