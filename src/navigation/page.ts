import type { ReactNode } from 'react';

/** A page whatever its parameters: written as a method, because only these may take a narrower argument than told. */
export type Page = { draw(props: object): ReactNode }['draw'];

/** Fetches a page's code, which is done when the page is first opened. */
export type LoadPage = () => Promise<Page>;
