import { call } from '@/api/call';
import { at, isRecord } from '@/api/read';
import { edition } from '@/config/edition';

type Page = { page?: number; pageLimit?: number; signal?: AbortSignal };

/** What the service tells of a person, with a page of their posts. */
export const askPerson = (username: string, { page = 1, pageLimit = 12, signal }: Page = {}) =>
  call('social.userDetails', { query: { username, page, pageLimit, appName: edition().variant }, signal });

/** How a person's record is now, with as many of their posts; it fails where the reply doesn't tell. */
export async function personNow(username: string, pageLimit = 1): Promise<Record<string, unknown>> {
  const person = at(await askPerson(username, { pageLimit }), 'user');
  if (!isRecord(person)) throw new Error('The reply tells of nobody');
  return person;
}
