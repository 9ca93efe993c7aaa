import { type ComponentType, lazy } from 'react';
import type { RouteName } from './routes.ts';

/** A page's code is loaded when the page is first opened. */
const page = (load: () => Promise<ComponentType<never>>) => lazy(async () => ({ default: await load() }));

/** The pages that a user can use. A route that isn't here opens the page that says so. */
export const screens: { [Name in RouteName]?: ReturnType<typeof page> } = {
  WebViewScreen: page(async () => (await import('@/components/pages/web/WebViewScreen')).WebViewScreen),
  WebViewPayment: page(async () => (await import('@/components/pages/web/WebViewScreen')).WebViewScreen),
  PdfViewerScreen: page(async () => (await import('@/components/pages/web/PdfViewerScreen')).PdfViewerScreen),
};
