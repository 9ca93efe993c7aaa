import type { Scope } from './Scope';

/** Work that begins at once when it is asked for. Whoever asks during it, or in the pause behind it, gets one more run. */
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
