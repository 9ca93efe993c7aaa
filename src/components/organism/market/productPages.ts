/*
 * Makes a paged source of products from `ask`, which gets the page number and signal, not the
 * argument between.
 */
import type { PageSource } from '../loading/Pages';
import { PAGE_SIZE, readProducts } from './catalogue';
import type { Product } from './product';

export const productPages = (ask: (page: number, signal: AbortSignal) => Promise<unknown>): PageSource<Product> => ({
  size: PAGE_SIZE,
  key: ({ _id }) => _id,
  ask: (page, _, signal) => ask(page, signal),
  read: readProducts,
});
