import { emitter } from '@/platform/emitter';

/** The user has put something up for sale, changed it or taken it back. */
export const goodsChanged = emitter();
