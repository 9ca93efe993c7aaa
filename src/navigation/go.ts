import {
  CommonActions,
  createNavigationContainerRef,
  type ParamListBase,
  type RouteProp,
} from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { SignInUser } from '@/components/pages/signIn/signInUser';
import type { RouteName } from './routes.ts';

/** What the pages are given. A page that isn't listed takes no notice of what it gets. */
export type RouteParams = {
  /** `screen` names the tab to show. */
  BottomStack: { screen?: string } | undefined;
  WebViewScreen: WebParams;
  WebViewPayment: WebParams;
  PdfViewerScreen: { url: string; from?: string; downloadFile?: () => void } | undefined;
  OtpPage: { phone: string };
  FirstBioDataPage: { user: SignInUser };
  FirstBioDataPageOV: { user: SignInUser };
  DuvevErovFirstBioData: { user: SignInUser };
  OTPScreen: PinParams;
  /** `tooglePin` runs once the PIN is set. */
  CreateOvraPin: { tooglePin: () => void };
  Help: { title: string; email: string; phoneNumber: string };
  AccountPrivacy: { isPrivate: boolean };
  /** A prayer's name, as people see it. */
  ChannelAudio: { channel: string };
  /** The notification that led here. */
  PlayPrayer: { data?: unknown } | undefined;
  /** `isNovaren`: the place is for the prayer times, else for shopping. */
  SetLocationScreen: { isNovaren?: boolean } | undefined;
  Kitab: { details: readonly unknown[] };
  KitabDetails: { details: readonly unknown[] };
  Gerai: { details: readonly unknown[] };
  /** `sharedImage`: a picture to send into the chat that is opened. */
  ViewContact: { sharedImage?: string | null } | undefined;
  AddFavourite: RecipientParams | undefined;
  ChatPage: ChatPageParams;
  UserPostsScreen: { postId: string };
  PoductScreen: { item: string };
};

/** A chat room. Only `rid` is needed: what is missing stands in the phone's own record of the room. */
export type ChatPageParams = {
  rid: string;
  /** "d" for two people, "p" for a group, "c" for a channel. */
  roomType?: string;
  ProfileName?: string;
  /** The other one of two people. */
  userName?: string;
  image?: string;
  sharedImage?: string | null;
};

export type Recipient = { name: string; username: string; number: string };

/** What the wallet's pages do with the person that was chosen for them. */
export type RecipientParams = {
  /** Takes a registered person. */
  confirm?: (recipient: Recipient) => void;
  /** Takes the number of somebody who isn't registered. */
  sendMoneyToNumber?: ((recipient: Recipient) => void) | null;
};

/** The gate before every payment, and the pad for the code that the wallet sends by e-mail. */
export type PinParams = {
  /** The PIN was right. Not called for an e-mail code. */
  validatePin: () => void;
  /** The user closed the pad. */
  cancelValidate: () => void;
  /** These two openers ask for an e-mail code instead of the PIN. */
  fromScreen?: 'walletHome' | 'firstBioDataPage' | (string & {});
  /** Where the e-mail code went; the signed-in user's own address when empty. */
  email?: string;
  /** The e-mail code was right; only for `firstBioDataPage`. */
  customerType?: () => void;
};

export type WebParams = {
  url: string;
  /** Never shown: it tells what kind of page this is. */
  title?: string;
  marketPlace?: boolean;
  insurance?: boolean;
  /** A link from a chat: what its page says is not listened to. */
  fromChat?: boolean;
  skip?: boolean;
  statusbar?: boolean;
};

/** The pages that only the sign-in has. */
type SignInRoute = 'SignUp' | 'OtpPage' | 'FirstBioDataPage' | 'FirstBioDataPageOV' | 'DuvevErovFirstBioData';
export type AnyRoute = RouteName | SignInRoute;

type ParamsOf<Name extends string> = Name extends keyof RouteParams
  ? RouteParams[Name]
  : Record<string, unknown> | undefined;

export type Pages = { [Name in AnyRoute]: ParamsOf<Name> };

export type ScreenProps<Name extends AnyRoute> = {
  navigation: NativeStackNavigationProp<Pages, Name>;
  route: RouteProp<Pages, Name>;
};

export const navigationRef = createNavigationContainerRef<ParamListBase>();

/** Opens a page by name from anywhere; before the app is drawn, and for a name that nobody knows, nothing happens. */
export function navigate(name: string, params?: object) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params));
}

/** Shows the sign-in or the app. What is open already is gone back to, so there is never a second one of it. */
export function openRoot(name: 'Auth' | 'Main', params?: object) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params, { pop: true }));
}

export function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

/** Opens a page of the main stack, wherever the user is, signed in or not. */
export function openPage<Name extends RouteName>(name: Name, params?: ParamsOf<Name>) {
  // When the page opens the app, the home still has to lie under it.
  openRoot('Main', { screen: 'Home', params: { screen: name, params, initial: false } });
}

/** Shows one of the bottom tabs, with nothing on top of it. An edition without that tab stays where it is. */
export function openTab(tab: string) {
  openRoot('Main', { screen: 'Home', params: { screen: 'BottomStack', params: { screen: tab }, pop: true } });
}

/** Leaves the sign-in for the app, or the app for the sign-in; nothing of the old side can be gone back to. */
export function replaceRoot(name: 'Auth' | 'Main') {
  const root = navigationRef.isReady() && navigationRef.getRootState();
  if (!root || (root.routes.length === 1 && root.routes[0]?.name === name)) return;
  navigationRef.dispatch({ ...CommonActions.reset({ routes: [{ name }] }), target: root.key });
}
