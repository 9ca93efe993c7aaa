import { type ReactNode, useEffect } from 'react';
import { newTapJudge } from './scene';

export { sceneChanged } from './scene';

/** The events of one tap after `pointerdown`, to which buttons listen. */
const ofOneTap = ['touchstart', 'mousedown', 'click'] as const;

function keepSecondTapsAway(): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const isMisled = newTapJudge();
  let isKept = false;
  const judge = ({ timeStamp, clientX, clientY }: PointerEvent) => {
    isKept = isMisled({ at: timeStamp, x: clientX, y: clientY });
  };
  window.addEventListener('pointerdown', judge, options);
  const keep = (event: Event) => {
    // Clicks by keys and screen readers have no touch before them.
    if (!isKept || (event instanceof MouseEvent && event.type === 'click' && event.detail === 0)) return;
    event.stopPropagation();
    // Otherwise a field would take the focus, or a link would open.
    if (event.type !== 'touchstart') event.preventDefault();
  };
  for (const name of ofOneTap) window.addEventListener(name, keep, options);
  return () => listening.abort();
}

/**
 * Ignores the second half of a double tap where the first half has changed what lies under the finger, in dialogs too.
 */
export function WithoutSecondTaps({ children }: { children: ReactNode }) {
  useEffect(keepSecondTapsAway, []);
  return children;
}
