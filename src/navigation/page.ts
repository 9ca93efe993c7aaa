import { type ComponentType, lazy, type ReactNode } from 'react';

/** A page whatever its parameters: written as a method, because only these may take a narrower argument than told. */
export type Page = { draw(props: object): ReactNode }['draw'];

/** A page's code is loaded when the page is first opened. */
export const page = (load: () => Promise<Page>) =>
  lazy(async (): Promise<{ default: ComponentType<object> }> => ({ default: await load() }));
