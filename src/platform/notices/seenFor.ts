import { appState } from '@/platform/appState';

/** The pause between two looks, in milliseconds. */
const GLANCE = 250;

/**
 * Ends once something was visible for that time (true), or was gone before (false). Time in another app doesn't count.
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
