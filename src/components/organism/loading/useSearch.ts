import { useEffect, useState } from 'react';
import { debounce } from '../debounce';
import { useReply } from './useReply';

/** How long a user may pause between two letters. */
const PAUSE = 200;

/** Looks for something while its name is typed. Only the newest search counts. */
export function useSearch<Item>(find: (sought: string, signal: AbortSignal) => Promise<Item[]>) {
  const [sought, setSought] = useState('');
  const [later] = useState(() => debounce(setSought, PAUSE));
  useEffect(() => later.stop, [later]);

  const search = async (signal: AbortSignal) => (sought ? find(sought, signal) : []);
  const { data, isLoading, hasFailed, reload, edit } = useReply(search, sought);
  // Whoever types on sees what was found last until there is something newer.
  const [found, setFound] = useState<readonly Item[]>();
  const newest = sought ? (data ?? found) : undefined;
  if (newest !== found) setFound(newest);

  return {
    /** Nothing before the first search has ended. */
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
