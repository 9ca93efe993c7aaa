import { emitter } from '@/platform/emitter';

/** Sent when an order has changed: a notification says so, or the user's own change has arrived late. */
export const orderChanged = emitter();
