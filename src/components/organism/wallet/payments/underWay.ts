import { flag } from '@/components/organism/session/flag';

/** A payment runs, from the press on Send to its end: nothing else may change the page, and no other one starts. */
export const underWay = flag();
