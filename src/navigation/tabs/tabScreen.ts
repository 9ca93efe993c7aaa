import { componentsOf, notBuilt } from '../components';
import type { PageName } from '../go';
import { pages } from '../pages.ts';

export const tabPages = componentsOf(pages);

/** What stands in a tab under a page's name; a page that isn't built yet says so there. */
export const tabScreen = (name: PageName) => tabPages[name] ?? notBuilt;
