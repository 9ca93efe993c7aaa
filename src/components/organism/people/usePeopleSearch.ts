import { call } from '@/api/call';
import { at } from '@/api/read';
import { useSearch } from '../loading/useSearch';
import { readPeople } from './person';

/** Finds people by a part of their name while it is typed. */
export function usePeopleSearch() {
  const { found: people, ...search } = useSearch(async (name, signal) => {
    const reply = await call('social.searchUser', { query: { name }, signal });
    const isFound = at(reply, 'success');
    if (typeof isFound !== 'boolean') throw new Error('The reply names nobody and refuses nothing');
    // The service refuses a name that nobody has.
    return isFound ? readPeople(at(reply, 'users')) : [];
  });
  return { people, ...search };
}
