import { useEffect, useState } from 'react';

let coming: Promise<void> | undefined;
let tell = () => {};

/** Should no page come on screen, the rest of the app waits for this long: longer than a slow phone takes to draw one. */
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

/** What can wait until the first page is on screen waits for this, so that it doesn't hold the page up. */
export const firstDrawing = () => coming;

/** For what nobody sees at first: it is made once the first page is on screen. */
export function useIsDrawn(): boolean {
  const [isDrawn, setDrawn] = useState(() => !coming);
  useEffect(() => {
    void Promise.resolve(coming).then(() => setDrawn(true));
  }, []);
  return isDrawn;
}
