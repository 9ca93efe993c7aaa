import {
  CommonActions,
  createNavigationContainerRef,
  type InitialState,
  type NavigationAction,
  type ParamListBase,
  type RouteProp,
  StackActions,
} from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { signIn } from './features/signIn.ts';
import type { pages, RouteName } from './pages.ts';

export type { RouteName } from './pages.ts';

type Table = typeof signIn & typeof pages;

/** Every page that there is: of the sign-in, of the main stack, and of the tabs. */
export type PageName = keyof Table;

/** What a page is given. */
export type Params<Name extends PageName> = Table[Name] extends { screen: () => Promise<infer Component> }
  ? Component extends (props: { route: infer Route }) => unknown
    ? Route extends { params?: infer Given }
      ? Given
      : never
    : never
  : never;

/** A page with what it is given, as a value that rules answer. */
export type Opening = { [Name in PageName]: { open: Name; params?: Params<Name> } }[PageName];

export type Pages = { [Name in PageName]: Params<Name> };

export type ScreenProps<Name extends PageName> = {
  navigation: NativeStackNavigationProp<Pages, Name>;
  route: RouteProp<Pages, Name>;
};

export const navigationRef = createNavigationContainerRef<ParamListBase>();

export type OpenPage = {
  navigation: { getState: () => { key: string }; dispatch: (action: NavigationAction) => void };
  route: { key: string };
};

/** Does something to this very page, whatever lies over it by now. One that has gone stays gone. */
const toPage = ({ navigation, route }: OpenPage, action: NavigationAction) =>
  navigation.dispatch({ ...action, source: route.key, target: navigation.getState().key });

/** With those below it, if it is to be more than one. */
export const closePage = (page: OpenPage, count = 1) => toPage(page, StackActions.pop(count));

export const replacePage = <Name extends RouteName>(page: OpenPage, name: Name, params?: Params<Name>) =>
  toPage(page, StackActions.replace(name, params));

/** Opens a page by name from anywhere; before the app is drawn, and where an edition hasn't got it, nothing happens. */
export function navigate<Name extends PageName>(name: Name, params?: Pages[Name]) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params));
}

const rootState = () => (navigationRef.isReady() ? navigationRef.getRootState() : undefined);
const isApp = ({ name }: { name: string }) => name === 'Main';

/** Shows the sign-in or the app. What is open already is gone back to, so there is never a second one of it. */
export function openRoot(name: 'Auth' | 'Main', params?: object) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params, { pop: true }));
}

export function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

/** The key of the main stack, once that stands: the app has a drawer with one entry, and the stack in it. */
const mainStack = () => rootState()?.routes.find(isApp)?.state?.routes[0]?.state?.key;

/** Opens pages of the main stack, the last one on top. The home lies under them in any case. */
export function openPages(pages: readonly { name: RouteName; params?: object }[]) {
  const target = mainStack();
  if (!target) {
    // An app that opens with them would forget pages that were only named as soon as its tabs stand.
    const state = { routes: [{ name: 'BottomStack' }, ...pages] };
    return openRoot('Main', { state: { routes: [{ name: 'Home', state }] } });
  }
  openRoot('Main');
  for (const { name, params } of pages) navigationRef.dispatch({ ...CommonActions.navigate(name, params), target });
}

/** Opens a page of the main stack, wherever the user is, signed in or not. */
export const openPage = <Name extends RouteName>(name: Name, params?: Params<Name>) => openPages([{ name, params }]);

/** Whether a page lies over the bottom tabs. */
export function isInPage(): boolean {
  const names: string[] = [];
  let state: InitialState | undefined = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  while (state) {
    const route: InitialState['routes'][number] | undefined = state.routes[state.index ?? 0];
    if (route) names.push(route.name);
    state = route?.state;
  }
  // The app, its drawer's only entry, and what is in front there.
  const [, , front] = names;
  return front !== undefined && front !== 'BottomStack';
}

/** Goes back to a page where it lies below; otherwise it is opened. */
export function returnTo<Name extends RouteName>(name: Name, params?: Params<Name>) {
  const target = mainStack();
  if (target) navigationRef.dispatch({ ...CommonActions.navigate(name, params, { pop: true }), target });
}

/** Goes back to the basket, or opens it in place of the checkout. */
export function toBasket(from: 'mall' | 'minimart') {
  const target = mainStack();
  if (target) navigationRef.dispatch({ ...StackActions.popTo('MyBasket', { from }), target });
}

/**
 * Shows one of the bottom tabs, with nothing on top of it, and in it one of the pages side by side if that is named. An
 * edition without that tab stays where it is.
 */
export function openTab(tab: string, page?: string, given?: object) {
  const place = { screen: page, params: given };
  // The market's pages stand in its tab itself, those of the other tabs in a stack there.
  const inside = page && { params: tab === 'MarketPlace' ? place : { screen: tab, params: place } };
  openRoot('Main', {
    screen: 'Home',
    params: { screen: 'BottomStack', params: { screen: tab, ...inside }, pop: true },
  });
}

/** Shows the bottom tabs as the user left them, with nothing on top. */
export const showHome = () => openRoot('Main', { screen: 'Home', params: { screen: 'BottomStack', pop: true } });

/** Puts a page in the place of the one in front, for what isn't a page itself. */
export function replaceFront<Name extends RouteName>(name: Name, params?: Params<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.replace(name, params));
}

/** Leaves the sign-in for the app, or the app for the sign-in; nothing of the old side can be gone back to. */
export function replaceRoot(name: 'Auth' | 'Main') {
  const root = rootState();
  if (!root || (root.routes.length === 1 && root.routes[0]?.name === name)) return;
  navigationRef.dispatch({ ...CommonActions.reset({ routes: [{ name }] }), target: root.key });
}

/** Asks a guest to sign in, and brings them back to the page that they are on. */
export function signInFirst() {
  const root = rootState();
  if (!root) return;
  const routes = [...root.routes.filter(isApp), { name: 'Auth' }];
  navigationRef.dispatch(CommonActions.reset({ ...root, index: routes.length - 1, routes }));
}
