import { SignUp } from '@/components/pages/signIn/SignUp';
import { componentsOf } from './components';
import { shared } from './features/shared.ts';
import { signIn } from './features/signIn.ts';
import { PageStack } from './PageStack';

const pages = { ...signIn, ...shared };
/** The first one is shown at every first start, so its code comes with the stack. */
const components = { ...componentsOf(pages), SignUp };

/** The way into the app. */
export const AuthStack = () => <PageStack pages={pages} components={components} first="SignUp" />;
