import { useEffect, useState, useSyncExternalStore } from 'react';
import { type PageSource, Pages } from './Pages';

export type PagedItems<Item> = ReturnType<typeof usePagedList<Item>>;

/**
 * A list that comes from a service page by page. Another `subject`, such as another post's id, starts it anew, and late
 * answers for the former one are ignored.
 */
export function usePagedList<Item>(source: PageSource<Item>, subject = '') {
  const [held, setHeld] = useState(() => ({ subject, pages: new Pages(source) }));
  const current = held.subject === subject ? held : { subject, pages: new Pages(source) };
  if (current !== held) setHeld(current);
  const { pages } = current;

  useEffect(() => pages.follow(source));
  useEffect(() => pages.start(), [pages]);
  const state = useSyncExternalStore(pages.listen, pages.state, pages.state);

  return { ...pages, ...state, keyOf: source.key };
}
