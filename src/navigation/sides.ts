import { persistor, store } from '@/store/store';
import { later } from './later';

// Only one of the two sides is needed at start, so each is fetched when it is shown.
const loadAuth = async () => (await import('./AuthStack')).AuthStack;
const loadMain = async () => (await import('./MainDrawer')).MainDrawer;

export const AuthStack = later(loadAuth);
export const MainDrawer = later(loadMain);

// Which of them comes first is known a moment before it is drawn: that moment is used.
persistor.onRestored(() => {
  const first: Promise<unknown> = store.getState().auth.isLoggedIn ? loadMain() : loadAuth();
  // Drawing it asks again, and tells when that fails too.
  first.catch(() => undefined);
});
