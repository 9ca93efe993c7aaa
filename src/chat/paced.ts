import type { Scope } from './Scope';

/** Work that starts at once. All calls during it, or in the pause after it, together cause one more run. */
export function paced(scope: Scope, pause: number, work: () => Promise<unknown>): () => void {
  let isTaken = false;
  let isWanted = false;
  const run = async () => {
    isWanted = isTaken;
    if (isTaken) return;
    isTaken = true;
    await work().catch(error => console.warn('What the chat told could not be taken in', error));
    scope.after(pause, () => {
      isTaken = false;
      if (isWanted) void run();
    });
  };
  return () => void run();
}
