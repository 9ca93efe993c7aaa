import { PageStack } from './PageStack';
import { mainPages } from './pages.ts';
import { BottomStack } from './tabs/BottomStack';
import { tabPages } from './tabs/tabScreen';

/** Always on show first, so its code comes with the stack. */
const components = { ...tabPages, BottomStack };

/** Every page of the app, each under its name. The first one, the bottom tabs, lies under all others. */
export const MainStack = () => <PageStack pages={mainPages} components={components} first="BottomStack" />;
