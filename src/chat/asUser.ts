import type { Answer } from '@/api/request';
import { store } from '@/store/store';
import { LOGGED_OUT, loginHeaders } from './ChatClient';
import { currentClient } from './currentClient';

const user = () => store.getState().userData.user;

/** Sends a request in the user's name; when the server has ended the session, once more under a new one. */
export async function asUser(
  send: (headers: ReturnType<typeof loginHeaders>) => Promise<Answer>,
  { id, token } = user(),
): Promise<Answer> {
  const answer = await send(loginHeaders(id, token));
  const isRenewed = answer.status === LOGGED_OUT && (await currentClient()?.renew(token));
  return isRenewed ? send(loginHeaders(user().id, user().token)) : answer;
}
