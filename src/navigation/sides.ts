import { later } from '@/components/Layout/later';
import { iconFont } from '@/platform/iconFont';
import { wasSignedIn } from '@/platform/storage';
import { persistor, store } from '@/store/store';

// Only one of the two sides is needed at start, so each is fetched when it is shown.
export const AuthStack = later(async () => (await import('./AuthStack')).AuthStack);
export const MainDrawer = later(async () => (await import('./MainDrawer')).MainDrawer);

/** Fetches the side that comes first. When its code doesn't come, that is told where it is missing. */
const fetchSide = (isSignedIn: boolean) =>
  (isSignedIn ? MainDrawer : AuthStack).fetch().then(
    () => undefined,
    () => undefined,
  );

// The side that was open last is most likely the first one now: its code comes while the stored state is being read.
const guess = wasSignedIn.get();
if (guess !== undefined) void fetchSide(guess);

/** From here on a spinner tells that the app is coming. */
const PATIENCE = 1500;

async function prepare() {
  await persistor.ready;
  const code = fetchSide(store.getState().auth.isLoggedIn);
  await Promise.race([Promise.all([code, iconFont]), new Promise(resolve => setTimeout(resolve, PATIENCE))]);
}

/** All that the first drawing needs is there: the stored state, the icons and its side's code, unless that takes long. */
export const readyToDraw = prepare();
