import { call } from '@/api/call';
import { edition } from '@/config/edition';

type Page = { page?: number; pageLimit?: number; signal?: AbortSignal };

/** What the service tells of a person, with a page of their posts. */
export const askPerson = (username: string, { page = 1, pageLimit = 12, signal }: Page = {}) =>
  call('social.userDetails', { query: { username, page, pageLimit, appName: edition().variant }, signal });
