import { laterPart } from '@/platform/laterPart';
import { PageFailed, PageLoading } from '@/platform/webPage/PageState';
import type { PdfDocumentProps } from './document';

export type { PdfDocumentProps } from './document';

/**
 * A document that can be scrolled. It is loaded once, then read from the browser's cache. The code that draws it is big
 * and rarely needed, so it comes with the first document.
 */
export const PdfDocument = laterPart<PdfDocumentProps>(async () => (await import('./DrawnPdf')).DrawnPdf, {
  waiting: <PageLoading />,
  Failed: PageFailed,
});
