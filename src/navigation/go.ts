import {
  CommonActions,
  createNavigationContainerRef,
  DrawerActions,
  type NavigationAction,
  NavigationRouteContext,
  type ParamListBase,
  type RouteProp,
  StackActions,
} from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useContext, useSyncExternalStore } from 'react';
import { confirm, type Question } from '@/components/organism/confirm';
import type { signInRoutes } from './features/signIn.ts';
import type { pages, RouteName } from './pages.ts';

export type { RouteName } from './pages.ts';

type Table = typeof signInRoutes & typeof pages;

/** The name of every page: of the sign-in, of the main stack, and of the tabs. */
export type PageName = keyof Table;

/** The parameters of a page. */
export type Params<Name extends PageName> = Table[Name] extends { screen: () => Promise<infer Component> }
  ? Component extends (props: { route: infer Route }) => unknown
    ? Route extends { params?: infer Given }
      ? Given
      : never
    : never
  : never;

/** A page with its parameters, as the result of a rule. */
export type Opening = { [Name in PageName]: { open: Name; params?: Params<Name> } }[PageName];

type PageParams = { [Name in PageName]: Params<Name> };

export type ScreenProps<Name extends PageName> = {
  navigation: NativeStackNavigationProp<PageParams, Name>;
  route: RouteProp<PageParams, Name>;
};

export const navigationRef = createNavigationContainerRef<ParamListBase>();

/**
 * Opens a page by name from anywhere. Nothing happens before the app is drawn, or if the edition doesn't have the page.
 */
export function navigate<Name extends PageName>(name: Name, params?: PageParams[Name]) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params));
}

const rootState = () => (navigationRef.isReady() ? navigationRef.getRootState() : undefined);
const isApp = ({ name }: { name: string }) => name === 'Main';

/** Shows the sign-in or the app. One that is open already is gone back to, so that it never exists twice. */
export function openRoot(name: 'Auth' | 'Main', params?: object) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params, { pop: true }));
  const drawer = rootState()?.routes.find(isApp)?.state?.key;
  // A notification leads here too: its page would stay under the open side drawer.
  if (drawer) navigationRef.dispatch({ ...DrawerActions.closeDrawer(), target: drawer });
}

export function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

/** The key of the main stack, once it exists. The app has a drawer with one entry, which holds the stack. */
const mainStack = () => rootState()?.routes.find(isApp)?.state?.routes[0]?.state?.key;

/** Opens pages of the main stack, the last one on top. The home always lies under them. */
export function openPages(pages: readonly { name: RouteName; params?: object }[]) {
  const target = mainStack();
  if (!target) {
    // Given as a whole state: when the app has yet to be drawn, pages that are only named get lost as soon as its tabs
    // appear.
    const state = { routes: [{ name: 'BottomStack' }, ...pages] };
    return openRoot('Main', { state: { routes: [{ name: 'Home', state }] } });
  }
  openRoot('Main');
  for (const { name, params } of pages) navigationRef.dispatch({ ...CommonActions.navigate(name, params), target });
}

/** Opens a page of the main stack, wherever the user is, signed in or not. */
export const openPage = <Name extends RouteName>(name: Name, params?: Params<Name>) => openPages([{ name, params }]);

type OpenPage = { key?: string; name: string; state?: OpenPages };
type OpenPages = { key?: string; index?: number; routes: readonly OpenPage[] };

/** The page in front, last in the list, and before it all navigators that it is in. */
function inFront(): OpenPage[] {
  const found: OpenPage[] = [];
  for (let state: OpenPages | undefined = rootState(); state; state = found.at(-1)?.state) {
    const route: OpenPage | undefined = state.routes[state.index ?? 0];
    if (!route) break;
    found.push(route);
  }
  return found;
}

/** Whether the user is elsewhere than at the bottom tabs: on a page over them, or at the sign-in. */
export function isInPage(): boolean {
  // The list begins with the app, and its drawer's only entry. The third is the page in front.
  const [root, , front] = inFront();
  return root?.name === 'Auth' || (front !== undefined && front.name !== 'BottomStack');
}

/** The navigator state that directly contains this page. */
function stackOf(key: string, state: OpenPages | undefined = rootState()): OpenPages | undefined {
  if (state?.routes.some(route => route.key === key)) return state;
  for (const route of state?.routes ?? []) {
    const found = route.state && stackOf(key, route.state);
    if (found) return found;
  }
  return undefined;
}

export const isOpen = (key: string) => stackOf(key) !== undefined;
const isInFront = (key: string) => inFront().some(route => route.key === key);
export const keyInFront = () => inFront().at(-1)?.key;

/** Tells which pages are in front: the page with the tabs, and the page in the open tab. */
export function useInFront(): (key: string) => boolean {
  const keys = useSyncExternalStore(
    changed => navigationRef.addListener('state', changed),
    () =>
      inFront()
        .map(({ key }) => key)
        .join(' '),
  ).split(' ');
  return key => keys.includes(key);
}

/**
 * A page's own actions, for use after a wait. While another page covers it, it opens nothing and asks nothing. Closing
 * and replacing always affect only this page.
 */
function pageOf(key: string | undefined) {
  // Code without a page is never covered.
  const isHere = () => key === undefined || isInFront(key);
  const isThere = () => key === undefined || isOpen(key);
  const toItself = (action: NavigationAction) => {
    const target = key && stackOf(key)?.key;
    if (target) navigationRef.dispatch({ ...action, source: key, target });
  };
  return {
    /** The page's key, for notices with more choices than `ask` offers. */
    key,
    isInFront: isHere,
    /**
     * Whether the page is still open, so that the user can come back to it. A question that they were led away from
     * isn't answered yet.
     */
    isOpen: isThere,
    /** Runs a navigation if the user is still on this page. */
    move: (way: () => void) => {
      if (isHere()) way();
    },
    open: <Name extends PageName>(name: Name, params?: Params<Name>) => {
      if (isHere()) navigate(name, params);
    },
    /** Closes this page, and with a higher `count` also those below it. */
    close: (count = 1) => toItself(StackActions.pop(count)),
    /**
     * Ends a page whose work is done, and leads on. Users who are elsewhere by then stay there; on their way back they
     * don't find this page again, nor, with `flow`, those that led to it.
     */
    finish: (way: () => void, flow = false) => {
      if (isHere()) way();
      else toItself(StackActions.pop(flow ? Number.MAX_SAFE_INTEGER : 1));
    },
    /** Replaces this page by another one. */
    replace: <Name extends RouteName>(name: Name, params?: Params<Name>) =>
      toItself(StackActions.replace(name, params)),
    /**
     * Asks a question; true if the user agrees. If the page isn't in front, or is closed meanwhile, the answer is no.
     * With `waits` it asks once the user is back.
     */
    ask: async (question: Question, { waits = false } = {}) => (waits ? isThere() : isHere()) && confirm(question, key),
  };
}

export interface OwnPage extends ReturnType<typeof pageOf> {}

/** The page in front, for code that belongs to no page. */
export const pageInFront = (): OwnPage => pageOf(keyInFront());

/** The page that the component is on. */
export const usePage = (): OwnPage => pageOf(useContext(NavigationRouteContext)?.key);

/** Goes back to a page if it lies below; otherwise opens it. */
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
 * Shows one of the bottom tabs with nothing on top, and in it, if named, one of its pages. Nothing happens in an
 * edition without that tab.
 */
export function openTab(tab: string, page?: string, given?: object) {
  const place = { screen: page, params: given };
  // The market's pages are directly in its tab; those of the other tabs are in a stack there.
  const inside = page && { params: tab === 'MarketPlace' ? place : { screen: tab, params: place } };
  openRoot('Main', {
    screen: 'Home',
    params: { screen: 'BottomStack', params: { screen: tab, ...inside }, pop: true },
  });
}

/** Shows the bottom tabs as the user left them, with nothing on top. */
export const showHome = () => openRoot('Main', { screen: 'Home', params: { screen: 'BottomStack', pop: true } });

/** Replaces the page in front, for code that belongs to no page. */
export function replaceFront<Name extends RouteName>(name: Name, params?: Params<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.replace(name, params));
}

/** Changes from the sign-in to the app, or back. The user can't go back to the old side. */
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
