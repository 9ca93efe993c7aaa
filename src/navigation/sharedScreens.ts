import { page } from './page.ts';

/** Pages that open before the sign-in too. They stand apart, so that the way in doesn't bring all the others along. */
export const sharedScreens = {
  WebViewScreen: page(async () => (await import('@/components/pages/web/WebViewScreen')).WebViewScreen),
  PdfViewerScreen: page(async () => (await import('@/components/pages/web/PdfViewerScreen')).PdfViewerScreen),
  OTPScreen: page(async () => (await import('@/components/pages/pin/OTPScreen')).OTPScreen),
  CreateOvraPin: page(async () => (await import('@/components/pages/pin/CreateOvraPin')).CreateOvraPin),
};
