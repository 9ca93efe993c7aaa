import { finishWithin } from '@/api/once/later';
import { chooseLanguage } from '@/appLanguage';
import { ChatService } from '@/chat/ChatService';
import { replaceRoot } from '@/navigation/go';
import { reportEvent, setAnalyticsUser } from '@/platform/analytics';
import { clearCopies } from '@/platform/copies';
import { endNotices } from '@/platform/notices';
import { clearShown } from '@/platform/notifications';
import { forgetPages } from '@/platform/pageStorage';
import { logout, onClear } from '@/store/session';
import { entries, leaving } from '@/store/storage';
import { persistor, store } from '@/store/store';
import { clearData } from '@/store/user';
import { forgetHearts } from '../market/knownHearts';
import { forgetPictures } from '../Picture';
import { forgetMarks } from '../tracing/marks';
import { lookIfOpen } from '../wallet/payments/lookIfOpen';
import { underWay } from '../wallet/payments/underWay';
import { becomeSubApp, noSubApp } from './becomeSubApp';
import { flag } from './flag';
import { sessionRejected } from './sessionCheck';

/**
 * In ms: the time for requests that a service still has to get from this user, such as that a request for money was
 * paid.
 */
const LAST_TRY = 3000;

/** In ms: the chat server may be out of reach. The data on this phone is deleted anyway. */
const LONGEST_GOODBYE = 5000;

function withinTime(task: Promise<unknown>, time: number): Promise<unknown> {
  let timer: ReturnType<typeof setTimeout>;
  const end = new Promise(resolve => {
    timer = setTimeout(resolve, time);
  });
  return Promise.race([task, end]).finally(() => clearTimeout(timer));
}

/** The steps run in this order, and each runs even if others have failed: nothing of this user may stay behind. */
const steps: [what: string, step: () => unknown][] = [
  // The mark goes with the last entries. If the app is closed before that, its next start completes the sign-out
  // (`readyToDraw`).
  ['the mark', leaving.begin],
  ['what is still to be sent', () => withinTime(Promise.all([lookIfOpen(), finishWithin(LAST_TRY)]), LAST_TRY)],
  ['the signed-in state', () => store.dispatch(logout())],
  ['the bio-data', () => store.dispatch(clearData())],
  ['the store', () => store.dispatch(onClear())],
  ['what they had yet to read', endNotices],
  ['the payment under way', () => underWay.set(false)],
  ['the sub-app', () => becomeSubApp(noSubApp)],
  ['the language', chooseLanguage],
  ['the chat', () => withinTime(ChatService.logoutChat(), LONGEST_GOODBYE)],
  ['the copies of their files', clearCopies],
  ['the pictures', forgetPictures],
  ['the hearts', forgetHearts],
  ['the health report', forgetMarks],
  ['the notifications', clearShown],
  ['the analytics user', () => setAnalyticsUser(null)],
  ['the stored entries', () => entries.clear()],
  ['the stored state', () => persistor.purge()],
  ['the way back', () => replaceRoot('Auth')],
  // Open pages would store things again. If the app is closed before this, its next start deletes them.
  ['the web pages', () => forgetPages(LONGEST_GOODBYE)],
];

/** On while the sign-out runs: the app shows nothing of the user any more, but isn't ready for the next one either. */
export const signingOut = flag();

async function leave(report: boolean) {
  sessionRejected.set(false);
  signingOut.set(true);
  for (const [what, step] of steps) {
    try {
      await step();
    } catch (error) {
      console.warn(`Sign-out: ${what} failed`, error);
    }
  }
  signingOut.set(false);
  if (report) reportEvent('user_logout');
}

let running: Promise<void> | undefined;

/** Signs the user out of this phone and shows the sign-in. A second call meanwhile waits for the first. */
export function signOut({ report = false }: { report?: boolean } = {}): Promise<void> {
  running ??= leave(report).finally(() => {
    running = undefined;
  });
  return running;
}
