import { list, text } from '@/api/read';
import { request } from '@/api/request';
import { hosts } from '@/config/hosts';
import { readOnce } from '@/platform/storage/readOnce';
import { entries } from '@/store/storage';
import { isRefusal, loginHeaders, readReply } from './ChatClient';

// After a sign-out without a line, the server still accepts the old login, which opens the user's chats. So the phone
// keeps such a login until the server has ended it, even over a restart and a change of users.

const RETRY = 10_000;

/** Logins to end: user ids by token. */
const leftLogins = readOnce(async () => {
  const kept: unknown = JSON.parse((await entries.get('leftLogins')) ?? '[]');
  return new Map(list(kept).map(login => [text(list(login)[0]), text(list(login)[1])]));
});

async function keep(left: Map<string, string>) {
  if (left.size) await entries.set('leftLogins', JSON.stringify([...left]));
  else await entries.remove('leftLogins');
}

/** Whether a login has ended. The server's answer that it doesn't know the login counts too. */
const isEnded = ([token, id]: [string, string]) =>
  request({
    url: `${hosts.chatProduction}/api/v1/logout`,
    method: 'POST',
    headers: { 'Content-Type': 'application/json', ...loginHeaders(id, token) },
  })
    .then(readReply)
    .then(() => true, isRefusal);

let next: ReturnType<typeof setTimeout>;

/** Has the server end these logins, and tries again until it has. */
export async function endLeftLogins(): Promise<void> {
  clearTimeout(next);
  const left = await leftLogins();
  for (const login of [...left]) if (await isEnded(login)) left.delete(login[0]);
  await keep(left);
  clearTimeout(next);
  if (left.size) next = setTimeout(endLeftLogins, RETRY);
}

export async function endLogin(id: string, token: string): Promise<void> {
  if (!id || !token) return;
  const left = await leftLogins();
  await keep(left.set(token, id));
  await endLeftLogins();
}
