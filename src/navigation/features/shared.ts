import type { Feature, PageRow, Screen } from '../page.ts';

const pages = () => import('../beforeSignIn.ts');

type WebParams = {
  url: string;
  /** Never shown: it tells what kind of page this is, and so whether it is listened to. */
  title?: string;
  marketPlace?: boolean;
  insurance?: boolean;
  skip?: boolean;
  statusbar?: boolean;
};

/** The gate before every payment, and the pad for the code that the wallet sends by e-mail. */
type PinParams = {
  /** The PIN was right. Not called for an e-mail code. */
  validatePin: () => void;
  /** The user closed the pad. */
  cancelValidate: () => void;
  /** The pad went some other way, by the back key for one; no PIN counts any more. */
  leavePad?: () => void;
  /** These two openers ask for an e-mail code instead of the PIN. */
  fromScreen?: 'walletHome' | 'firstBioDataPage' | (string & {});
  /** Where the e-mail code went; the signed-in user's own address when empty. */
  email?: string;
  /** Whether the e-mail code was right; only for `firstBioDataPage`. */
  customerType?: (isRight: boolean) => void;
};

const web = {
  header: 'none',
  screen: async (): Screen<WebParams> => (await pages()).WebViewScreen,
} satisfies PageRow;

/** Pages that open before the sign-in too. They stand apart, so that the way in doesn't bring all the others along. */
export const sharedRoutes = {
  WebViewScreen: web,
  WebViewPayment: web,
  PdfViewerScreen: {
    logo: 'pdf',
    screen: async (): Screen<{ url: string; from?: string; downloadFile?: () => void } | undefined> =>
      (await pages()).PdfViewerScreen,
  },
  /** `tooglePin` runs once the PIN is set. */
  CreateOvraPin: {
    title: { key: 'createPin' },
    screen: async (): Screen<{ tooglePin: () => void }> => (await pages()).CreateOvraPin,
  },
  OTPScreen: {
    header: 'none',
    screen: async (): Screen<PinParams> => (await pages()).OTPScreen,
  },
} satisfies Feature;
