import type { PageName } from '../go';
import { pageOf } from '../pageRows';

/** What stands in a tab under a page's name. */
export const tabScreen = (name: PageName) => pageOf(name);
