import { NotBuiltScreen } from '@/components/pages/NotBuiltScreen';
import { pages } from '../pages';
import type { RouteName } from '../routes.ts';
import type { TabPage } from '../screens';

/** What stands in a tab under a page's name; a page that isn't built yet says so there. */
export const tabScreen = (name: RouteName | TabPage) => pages[name] ?? NotBuiltScreen;
