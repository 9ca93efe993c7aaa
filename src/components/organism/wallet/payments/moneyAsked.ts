import { emitter } from '@/platform/emitter';

/** Somebody has just asked the user for money. */
export const moneyAsked = emitter();
