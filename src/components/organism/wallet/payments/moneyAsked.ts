import { signal } from '@/platform/signal';

/** Somebody has just asked the user for money. */
export const moneyAsked = signal();
