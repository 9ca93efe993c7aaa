import { firstDrawing } from '@/platform/firstDrawing';

const handlers: (() => boolean)[] = [];

/** The last handler added is asked first; one that returns true keeps the key from the others. */
export function onHardwareBack(handler: () => boolean): () => void {
  // A function of its own, so that a handler that was added twice is also removed one at a time.
  const added = () => handler();
  handlers.push(added);
  return () => {
    const place = handlers.indexOf(added);
    if (place >= 0) handlers.splice(place, 1);
  };
}

/**
 * On a phone an open dialog gets the key before any handler, and always keeps it. Such dialogs stand outside the
 * app's root; what only covers a page inside it leaves the key to the page.
 */
function closeDialog(): boolean {
  const open = globalThis.document?.querySelector('body > :not(#root) [role="dialog"][aria-modal="true"]');
  open?.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
  return Boolean(open);
}

/** Presses the key. If no handler wants it, a phone would leave the app; in the browser the app stays. */
export const pressBack = (): boolean => closeDialog() || handlers.toReversed().some(handler => handler());

/**
 * The number of times that the browser's Back can be pressed in a row: only a touch lets the page add to its history.
 */
const SPARE = 20;

function listenToBrowser() {
  const place = (state: unknown) => (typeof state === 'object' && state && 'spare' in state ? Number(state.spare) : 0);
  let at = place(history.state);
  const fill = () => {
    for (; at < SPARE; at += 1) history.pushState({ spare: at + 1 }, '');
  };
  fill();
  for (const touch of ['pointerup', 'keyup']) window.addEventListener(touch, fill, { capture: true, passive: true });
  window.addEventListener('popstate', event => {
    const now = place(event.state);
    const back = now < at;
    at = now;
    if (at === 0) fill();
    if (back) pressBack();
  });
}

if (typeof history !== 'undefined' && typeof window !== 'undefined' && 'document' in window) {
  void Promise.resolve(firstDrawing()).then(listenToBrowser);
}
