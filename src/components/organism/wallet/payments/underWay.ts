import { flag } from '@/components/organism/session/flag';

/**
 * On while a payment runs, from the press on "Send" to its end. Nothing else may change the page then, and no other
 * payment starts.
 */
export const underWay = flag();
