import {
  CommonActions,
  createNavigationContainerRef,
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

export type PageParams = { [Name in PageName]: Params<Name> };

export type ScreenProps<Name extends PageName> = {
  navigation: NativeStackNavigationProp<PageParams, Name>;
  route: RouteProp<PageParams, Name>;
};

export const navigationRef = createNavigationContainerRef<ParamListBase>();

/** Opens a page by name from anywhere; before the app is drawn, and where an edition hasn't got it, nothing happens. */
export function navigate<Name extends PageName>(name: Name, params?: PageParams[Name]) {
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

type OpenPage = { key?: string; name: string; state?: OpenPages };
type OpenPages = { key?: string; index?: number; routes: readonly OpenPage[] };

/** What the user looks at: the page in front, last, and before it all that it stands in. */
function inFront(): OpenPage[] {
  const found: OpenPage[] = [];
  for (let state: OpenPages | undefined = rootState(); state; state = found.at(-1)?.state) {
    const route: OpenPage | undefined = state.routes[state.index ?? 0];
    if (!route) break;
    found.push(route);
  }
  return found;
}

/** Whether the user is anywhere but at the bottom tabs: in a page over them, or at the sign-in. */
export function isInPage(): boolean {
  // The app, its drawer's only entry, and what is in front there.
  const [root, , front] = inFront();
  return root?.name === 'Auth' || (front !== undefined && front.name !== 'BottomStack');
}

/** The pages that are open side by side or over each other with this one, wherever it lies. */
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

/** Tells which pages are in front, the one with the tabs as well as the tab's, and follows the user. */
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
 * A page, for what it does after a wait. While another one lies over it, it moves nobody and asks nothing; what it does
 * to itself never happens to another.
 */
function pageOf(key: string | undefined) {
  // What stands on no page is never covered.
  const isHere = () => key === undefined || isInFront(key);
  const isThere = () => key === undefined || isOpen(key);
  const toItself = (action: NavigationAction) => {
    const target = key && stackOf(key)?.key;
    if (target) navigationRef.dispatch({ ...action, source: key, target });
  };
  return {
    /** For notices that have more to choose from than `ask`. */
    key,
    isInFront: isHere,
    /** Whether the user can still come back to it: who is led away from a question hasn't said no. */
    isOpen: isThere,
    /** Leads the user somewhere, if they are still here. */
    move: (way: () => void) => {
      if (isHere()) way();
    },
    open: <Name extends PageName>(name: Name, params?: Params<Name>) => {
      if (isHere()) navigate(name, params);
    },
    /** Closes this page, with those below it if it is to be more than one. */
    close: (count = 1) => toItself(StackActions.pop(count)),
    /**
     * The page has done its work: it leads on to where that ends. Who is elsewhere by then stays there, and finds neither
     * this page on the way back nor, with `flow`, those that led to it.
     */
    finish: (way: () => void, flow = false) => {
      if (isHere()) way();
      else toItself(StackActions.pop(flow ? Number.MAX_SAFE_INTEGER : 1));
    },
    /** Puts another page into the place of this one. */
    replace: <Name extends RouteName>(name: Name, params?: Params<Name>) =>
      toItself(StackActions.replace(name, params)),
    /**
     * Whether the user agrees. A page that isn't in front, or is closed meanwhile, hears a no; with `waits` it asks once
     * the user is back.
     */
    ask: async (question: Question, { waits = false } = {}) => (waits ? isThere() : isHere()) && confirm(question, key),
  };
}

export interface OwnPage extends ReturnType<typeof pageOf> {}

/** The page that the user looks at now, for what is no page itself. */
export const pageInFront = (): OwnPage => pageOf(keyInFront());

/** The page that a component is on. */
export const usePage = (): OwnPage => pageOf(useContext(NavigationRouteContext)?.key);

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
