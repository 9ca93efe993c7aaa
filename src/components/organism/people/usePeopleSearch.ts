import { useEffect, useState } from 'react';
import { call } from '@/api/call';
import { at } from '@/api/read';
import { debounce } from '../debounce';
import { useReply } from '../loading/useReply';
import { type Person, readPeople } from './person';

/** How long a user may pause between two letters. */
const PAUSE = 200;

/** Finds people by a part of their name while it is typed. Only the newest search counts. */
export function usePeopleSearch() {
  const [sought, setSought] = useState('');
  const [later] = useState(() => debounce(setSought, PAUSE));
  useEffect(() => later.stop, [later]);

  const search = async (signal: AbortSignal): Promise<Person[] | undefined> => {
    if (!sought) return [];
    const reply = await call('social.searchUser', { query: { name: sought }, signal });
    // The service refuses a name that nobody has.
    return at(reply, 'success') === true ? readPeople(at(reply, 'users')) : [];
  };
  const { data, hasFailed, reload, edit } = useReply(search, sought);
  // Whoever types on sees what was found last until there is something newer.
  const [found, setFound] = useState<readonly Person[]>();
  const newest = sought ? (data ?? found) : undefined;
  if (newest !== found) setFound(newest);

  return {
    /** Whoever was found; nothing before the first search has ended. */
    people: newest,
    hasFailed,
    retry: reload,
    edit,
    seek: (typed: string) => {
      later(typed.trim());
      if (typed.trim()) return;
      later.stop();
      setSought('');
    },
  };
}
