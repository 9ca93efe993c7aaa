import { at, text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { store } from '@/store/store';
import { flag } from './flag';

/** The server no longer takes this phone's sign-in; the user has yet to be told. */
export const sessionRejected = flag();

const token = () => text(store.getState().userData.userToken);

async function check() {
  const checked = token();
  try {
    const reply = await ChatService.validateToken();
    // Only a plain no ends the session; any other reply is the server's hiccup. A no to an older sign-in says nothing.
    if (at(reply, 'success') === false && token() === checked) sessionRejected.set(true);
  } catch {
    // Without a line nothing is known about the tokens.
  }
}

let running: Promise<void> | undefined;

/** One check at a time, however many screens ask for it. */
export function checkSession(): Promise<void> {
  running ??= check().finally(() => {
    running = undefined;
  });
  return running;
}
