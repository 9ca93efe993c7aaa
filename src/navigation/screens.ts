import { page } from './page.ts';
import type { RouteName } from './routes.ts';

/** The pages that a user can use. A route that isn't here opens the page that says so. */
export const screens: { [Name in RouteName]?: ReturnType<typeof page> } = {
  WebViewScreen: page(async () => (await import('@/components/pages/web/WebViewScreen')).WebViewScreen),
  WebViewPayment: page(async () => (await import('@/components/pages/web/WebViewScreen')).WebViewScreen),
  PdfViewerScreen: page(async () => (await import('@/components/pages/web/PdfViewerScreen')).PdfViewerScreen),
};
