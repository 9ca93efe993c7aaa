import { noteDrawing } from '@/platform/firstDrawing';
import { iconFont } from '@/platform/iconFont';
import { forgetLastRun } from '@/platform/pageStorage';
import { unreadable } from '@/platform/storage';
import { entries, leaving } from '@/store/storage';
import { persistor, store } from '@/store/store';

/** After this long the app is drawn without its icons. */
const PATIENCE = 1500;

/** An app that has lost its state still holds what its user had. */
const hasLeftovers = async () => !store.getState().auth.isLoggedIn && (await entries.has('userdata'));

/** Who was signing out when the app was closed has left before anything is drawn: nobody sees anything of theirs. */
async function finishSignOut() {
  const [hasBegun, isLost] = await Promise.all([leaving.hasBegun(), persistor.ready]);
  if (!(hasBegun || isLost || unreadable.isGivenUp() || (await hasLeftovers()))) return;
  // Requests wait for the first page, and this page waits for them.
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
 * What the first drawing needs is there: the stored state, and the icons unless they take long. What web pages stored last time
 * goes meanwhile, before one can open.
 */
export const readyToDraw = Promise.all([
  finishSignOut().catch(error => console.warn('The sign-out was not finished', error)),
  forgetLastRun().catch(error => console.warn('What web pages stored is still there', error)),
  Promise.race([iconFont, new Promise(resolve => setTimeout(resolve, PATIENCE))]),
]);
