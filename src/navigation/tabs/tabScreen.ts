import type { PageName } from '../go';
import { pageOf } from '../pageRows';

/** A page, for use in a tab. */
export const tabScreen = (name: PageName) => pageOf(name);
