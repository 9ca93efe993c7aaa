import { ask, call } from '@/api/call';
import { at, isRecord } from '@/api/read';
import { edition } from '@/config/edition';

type Page = { page?: number; pageLimit?: number; signal?: AbortSignal };

const requestFor = (username: string, { page = 1, pageLimit = 12, signal }: Page = {}) => ({
  query: { username, page, pageLimit, appName: edition().variant },
  signal,
});

/** Asks for a person, with a page of their posts. */
export const askPerson = (username: string, page?: Page) => call('social.userDetails', requestFor(username, page));

/** The same with the status, which tells whether a refusal is about the person. */
export const lookForPerson = (username: string, page?: Page) => ask('social.userDetails', requestFor(username, page));

/** A person's present record, with as many of their posts; throws if the reply has none. */
export async function personNow(username: string, pageLimit = 1): Promise<Record<string, unknown>> {
  const person = at(await askPerson(username, { pageLimit }), 'user');
  if (!isRecord(person)) throw new Error('The reply tells of nobody');
  return person;
}
