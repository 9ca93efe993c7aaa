import { emitter } from '@/platform/emitter';

/** Sent when somebody has just asked the user for money. */
export const moneyAsked = emitter();
