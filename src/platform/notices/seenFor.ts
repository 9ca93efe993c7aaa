import { appState } from '@/platform/appState';

/** How often the app looks, in milliseconds. */
const GLANCE = 250;

/**
 * Ends once something stood before the user for so long, and tells whether it did, or was gone before. Who is in another app
 * sees nothing.
 */
export const seenFor = (time: number, look: () => boolean | 'gone') =>
  new Promise<boolean>(end => {
    let left = time;
    const timer = setInterval(() => {
      const found = look();
      if (found === true && appState() === 'active') left -= GLANCE;
      if (left > 0 && found !== 'gone') return;
      clearInterval(timer);
      end(left <= 0);
    }, GLANCE);
  });
