import { noteDrawing } from '@/platform/firstDrawing';
import { iconFont } from '@/platform/iconFont';
import { forgetLastRun } from '@/platform/pageStorage';
import { unreadable } from '@/platform/storage';
import { entries, leaving } from '@/store/storage';
import { persistor, store } from '@/store/store';

/** In milliseconds: after this time the app is drawn without its icons. */
const PATIENCE = 1500;

/** Whether data of a signed-in user is left although the app has lost its state. */
const hasLeftovers = async () => !store.getState().auth.isLoggedIn && (await entries.has('userdata'));

/**
 * Finishes a sign-out that was interrupted when the app was closed, before anything is drawn: nobody sees the user's
 * data.
 */
async function finishSignOut() {
  const [hasBegun, isLost] = await Promise.all([leaving.hasBegun(), persistor.ready]);
  if (!(hasBegun || isLost || unreadable.isGivenUp() || (await hasLeftovers()))) return;
  // Requests wait for the first page, which waits for this: so they are let through now.
  noteDrawing();
  const [{ signOut }, { begin }, { sentRows }] = await Promise.all([
    import('@/components/organism/session/signOut'),
    import('@/api/once/later'),
    import('./sentRows'),
  ]);
  void begin(sentRows);
  await signOut();
}

/**
 * Ends when the first page can be drawn: with the stored state, and with the icons unless they take long. The last
 * run's data of web pages is removed meanwhile, before a page can open.
 */
export const readyToDraw = Promise.all([
  finishSignOut().catch(error => console.warn('The sign-out was not finished', error)),
  forgetLastRun().catch(error => console.warn('What web pages stored is still there', error)),
  Promise.race([iconFont, new Promise(resolve => setTimeout(resolve, PATIENCE))]),
]);
