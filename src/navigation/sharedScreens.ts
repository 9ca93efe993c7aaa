import type { LoadPage } from './page.ts';

/** Pages that open before the sign-in too. They stand apart, so that the way in doesn't bring all the others along. */
export const sharedScreens = {
  WebViewScreen: async () => (await import('@/components/pages/web/WebViewScreen')).WebViewScreen,
  PdfViewerScreen: async () => (await import('@/components/pages/web/PdfViewerScreen')).PdfViewerScreen,
  OTPScreen: async () => (await import('@/components/pages/pin/OTPScreen')).OTPScreen,
  CreateOvraPin: async () => (await import('@/components/pages/pin/CreateOvraPin')).CreateOvraPin,
} satisfies Record<string, LoadPage>;
