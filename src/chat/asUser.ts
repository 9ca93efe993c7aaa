import { forAsker } from '@/api/asker';
import type { Answer } from '@/api/request';
import { store } from '@/store/store';
import { type ChatClient, LOGGED_OUT, loginHeaders } from './ChatClient';
import { chatClient } from './currentClient';

const user = () => store.getState().userData.user;

/** The answer of the connection; false where there is none. */
const fromClient = (ask: (client: ChatClient) => Promise<boolean>) => forAsker(chatClient().then(ask, () => false));

/** Sends a request in the user's name; once more after a new login where the server has ended the session. */
export async function asUser(send: (headers: ReturnType<typeof loginHeaders>) => Promise<Answer>): Promise<Answer> {
  // Right after a sign-in to the app there is no login to the chat yet.
  if (!user().token) await fromClient(client => client.isIn());
  const { id, token } = user();
  const answer = await forAsker(send(loginHeaders(id, token)));
  const isRenewed = answer.status === LOGGED_OUT && (await fromClient(client => client.renew(token)));
  return isRenewed ? send(loginHeaders(user().id, user().token)) : answer;
}
