import { useEffect, useState } from 'react';

let coming: Promise<void> | undefined;
let tell = () => {};

/**
 * In milliseconds: if no page comes on screen, the rest of the app starts after this time. Slow phones draw one sooner.
 */
const LONGEST = 12_000;

/** The app is about to draw its first page. */
export function expectDrawing() {
  coming = new Promise(resolve => {
    tell = () => {
      coming = undefined;
      resolve();
    };
    setTimeout(tell, LONGEST);
  });
}

/** A page was drawn; it is on screen once the current frame is over. */
export const noteDrawing = () => requestAnimationFrame(() => setTimeout(tell));

/** Ends when the first page is on screen. Work that can wait for it does, so that it doesn't slow the page down. */
export const firstDrawing = () => coming;

/** Whether the first page is on screen: parts that nobody sees at first are drawn only then. */
export function useIsDrawn(): boolean {
  const [isDrawn, setDrawn] = useState(() => !coming);
  useEffect(() => {
    void Promise.resolve(coming).then(() => setDrawn(true));
  }, []);
  return isDrawn;
}
