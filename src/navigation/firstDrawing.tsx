import { useEffect } from 'react';

let tell = () => {};

/** Fulfilled once a page is on screen. What can wait for that does, so that it doesn't hold the page up. */
export const firstDrawing = new Promise<void>(resolve => {
  tell = resolve;
});

/** Stands beside a page whose code is loaded later: both come on screen together. */
export function Drawn() {
  useEffect(() => tell(), []);
  return null;
}
