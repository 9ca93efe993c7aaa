import { laterPart } from '@/platform/laterPart';
import { PageFailed, PageLoading } from '@/platform/webPage/PageState';
import type { PdfDocumentProps } from './document';

export type { PdfDocumentProps } from './document';

/**
 * A document that can be scrolled. Once fetched it is read from the browser's cache. The code that draws it is big, and
 * few ever open one.
 */
export const PdfDocument = laterPart<PdfDocumentProps>(async () => (await import('./DrawnPdf')).DrawnPdf, {
  waiting: <PageLoading />,
  Failed: PageFailed,
});
