import { type ReactNode, useEffect } from 'react';
import { newTapJudge } from './scene';

export { sceneChanged } from './scene';

/** What browsers tell of one tap after `pointerdown`, and what buttons listen to. */
const ofOneTap = ['touchstart', 'mousedown', 'click'] as const;

function keepSecondTapsAway(): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const isMisled = newTapJudge();
  let isKept = false;
  const judge = ({ isPrimary, timeStamp, clientX, clientY }: PointerEvent) => {
    if (isPrimary) isKept = isMisled({ at: timeStamp, x: clientX, y: clientY });
  };
  window.addEventListener('pointerdown', judge, options);
  const keep = (event: Event) => {
    // Keys and screen readers click without a touch.
    if (!isKept || (event instanceof MouseEvent && event.type === 'click' && event.detail === 0)) return;
    event.stopPropagation();
    // A field would take the focus, and a link would open.
    if (event.type !== 'touchstart') event.preventDefault();
  };
  for (const name of ofOneTap) window.addEventListener(name, keep, options);
  return () => listening.abort();
}

/** Keeps second taps from what the first ones have opened, in dialogs too. */
export function WithoutSecondTaps({ children }: { children: ReactNode }) {
  useEffect(keepSecondTapsAway, []);
  return children;
}
