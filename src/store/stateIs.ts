import { type RootState, store } from './store';

/** Waits until the state is as wanted, but no longer than `longest` milliseconds; hands back whether it is. */
export const stateIs = (isWanted: (state: RootState) => boolean, longest: number): Promise<boolean> =>
  new Promise(resolve => {
    const isThere = () => isWanted(store.getState());
    const end = () => {
      stop();
      clearTimeout(timer);
      resolve(isThere());
    };
    const stop = store.subscribe(() => isThere() && end());
    const timer = setTimeout(end, longest);
    if (isThere()) end();
  });
