/*
 * Maps the name of each bench to a loader that imports its module when called and resolves to its
 * measuring function. A bench's code, with all that it imports, therefore stays unloaded until its
 * loader runs.
 */
import type { Figure } from './figures.ts';
import type { Place } from './place.ts';

/**
 * Chat takes no place and still fits, since TypeScript lets a function have fewer parameters than
 * its type.
 */
type Measure = (place: Place) => Promise<Figure[]>;

/** The benches. Those of what users feel first, and most often, come first. */
export const benches: Record<string, () => Promise<Measure>> = {
  startUp: async () => (await import('./startUp.ts')).startUp,
  feed: async () => (await import('./feed.ts')).feed,
  products: async () => (await import('./products.ts')).products,
  orders: async () => (await import('./orders.ts')).orders,
  rooms: async () => (await import('./rooms.ts')).rooms,
  market: async () => (await import('./market.ts')).market,
  checkout: async () => (await import('./checkout.ts')).checkout,
  wallet: async () => (await import('./wallet.ts')).wallet,
  goods: async () => (await import('./goods.ts')).goods,
  news: async () => (await import('./news.ts')).news,
  scan: async () => (await import('./scan.ts')).scan,
  selling: async () => (await import('./selling.ts')).selling,
  insurance: async () => (await import('./insurance.ts')).insurance,
  films: async () => (await import('./films.ts')).films,
  tracing: async () => (await import('./tracing.ts')).tracing,
  chat: async () => (await import('./chat.ts')).chat,
};
