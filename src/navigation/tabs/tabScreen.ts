import { NotBuiltScreen } from '@/components/pages/NotBuiltScreen';
import type { RouteName } from '../routes.ts';
import { firstForms, screens, type TabPage, tabScreens } from '../screens';

const pages: { [Name in RouteName | TabPage]?: typeof screens.Feed } = { ...firstForms, ...screens, ...tabScreens };

/** What stands in a tab under a page's name; a page that isn't built yet says so there. */
export const tabScreen = (name: RouteName | TabPage) => pages[name] ?? NotBuiltScreen;
