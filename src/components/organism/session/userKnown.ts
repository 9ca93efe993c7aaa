import { forAsker } from '@/api/asker';
import { text } from '@/api/read';
import { store } from '@/store/store';

const PATIENCE = 20_000;

/** Who the user is comes from the chat server, a moment after the sign-in. Tells whether it has come. */
export const userKnown = () => forAsker(known());

const known = () =>
  new Promise<boolean>(resolve => {
    const isKnown = () => text(store.getState().userData.user.username) !== '';
    const end = () => {
      stop();
      clearTimeout(timer);
      resolve(isKnown());
    };
    const stop = store.subscribe(() => isKnown() && end());
    const timer = setTimeout(end, PATIENCE);
    if (isKnown()) end();
  });
