import type { Feature, PageRow, Screen } from '../page.ts';

const pages = () => import('../beforeSignIn.ts');

type WebParams = {
  url: string;
  /** Never shown: it tells the kind of page, and so whether the app listens to its messages. */
  title?: string;
  marketPlace?: boolean;
  insurance?: boolean;
  skip?: boolean;
  statusbar?: boolean;
};

/** The PIN pad before every payment, which also takes the code that the wallet sends by e-mail. */
type PinParams = {
  /** Called when the PIN was right, but not for an e-mail code. */
  validatePin: () => void;
  /** Called when the user closes the pad. */
  cancelValidate: () => void;
  /** Called when the pad is left in another way, such as by the back key; after that no PIN counts. */
  leavePad?: () => void;
  /** From these two pages, the pad asks for an e-mail code instead of the PIN. */
  fromScreen?: 'walletHome' | 'firstBioDataPage' | (string & {});
  /** The address that the e-mail code was sent to; empty for the signed-in user's own. */
  email?: string;
  /** Called with whether the e-mail code was right; only for `firstBioDataPage`. */
  customerType?: (isRight: boolean) => void;
};

const web = {
  header: 'none',
  screen: async (): Screen<WebParams> => (await pages()).WebViewScreen,
} satisfies PageRow;

/** Pages that also open before the sign-in. They are listed apart, so that the sign-in doesn't load all others. */
export const sharedRoutes = {
  WebViewScreen: web,
  WebViewPayment: web,
  PdfViewerScreen: {
    logo: 'pdf',
    screen: async (): Screen<{ url: string; from?: string; downloadFile?: () => void } | undefined> =>
      (await pages()).PdfViewerScreen,
  },
  /** `tooglePin` is called once the PIN is set. */
  CreateOvraPin: {
    title: { key: 'createPin' },
    screen: async (): Screen<{ tooglePin: () => void }> => (await pages()).CreateOvraPin,
  },
  OTPScreen: {
    header: 'none',
    screen: async (): Screen<PinParams> => (await pages()).OTPScreen,
  },
} satisfies Feature;
