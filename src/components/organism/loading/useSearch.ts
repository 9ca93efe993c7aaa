import { useEffect, useState } from 'react';
import { debounce } from '../debounce';
import { useReply } from './useReply';

/** In ms: the search begins after such a pause in the typing. */
const PAUSE = 200;

/** Searches while the user types. Only the newest search counts. */
export function useSearch<Item>(find: (sought: string, signal: AbortSignal) => Promise<Item[]>) {
  const [sought, setSought] = useState('');
  const [later] = useState(() => debounce(setSought, PAUSE));
  useEffect(() => later.stop, [later]);

  const search = async (signal: AbortSignal) => (sought ? find(sought, signal) : []);
  const { data, isLoading, hasFailed, reload, edit } = useReply(search, sought);
  // While the user types on, the last results stay until there are newer ones.
  const [found, setFound] = useState<readonly Item[]>();
  const newest = sought ? (data ?? found) : undefined;
  if (newest !== found) setFound(newest);

  return {
    /** `undefined` until the first search has ended. */
    found: newest,
    isSearching: isLoading && sought !== '',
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
