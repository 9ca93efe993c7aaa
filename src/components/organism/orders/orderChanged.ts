import { emitter } from '@/platform/emitter';

/** An order has changed: a notification says so, or what the user wanted of it has arrived. */
export const orderChanged = emitter();
