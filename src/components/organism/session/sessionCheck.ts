import { asker } from '@/api/asker';
import { at } from '@/api/read';
import { shared } from '@/api/shared';
import { ChatService } from '@/chat/ChatService';
import { flag } from './flag';

/** The server no longer takes this phone's sign-in; the user has yet to be told. */
export const sessionRejected = flag();

/** One check at a time, however many screens ask for it. */
export const checkSession = shared(async () => {
  const checked = asker();
  try {
    const reply = await ChatService.validateToken();
    // Only a plain no ends the session; any other reply is the server's hiccup. A no to an older sign-in says nothing.
    if (at(reply, 'success') === false && asker() === checked) sessionRejected.set(true);
  } catch {
    // Without a line nothing is known about the tokens.
  }
});
