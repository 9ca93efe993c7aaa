import { asker } from '@/api/asker';
import { at } from '@/api/read';
import { shared } from '@/api/shared';
import { ChatService } from '@/chat/ChatService';
import { flag } from './flag';

/** On when the server no longer accepts this phone's sign-in, until the user has been told. */
export const sessionRejected = flag();

/** Checks the session. Screens that ask at the same time share one check. */
export const checkSession = shared(async () => {
  const checked = asker();
  try {
    const reply = await ChatService.validateToken();
    // Only a plain refusal ends the session; any other reply is a fault of the server. A refusal of an older sign-in
    // doesn't count.
    if (at(reply, 'success') === false && asker() === checked) sessionRejected.set(true);
  } catch {
    // Without a connection nothing is known about the tokens.
  }
});
