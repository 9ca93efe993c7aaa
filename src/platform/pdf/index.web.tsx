import { lazy, Suspense } from 'react';
import { PageLoading } from '@/platform/webPage/PageState';
import type { PdfDocumentProps } from './document';
import { documentCache } from './documentCache';

export type { PdfDocumentProps } from './document';

// The code that draws documents is big, and few ever open one.
const DrawnPdf = lazy(async () => ({ default: (await import('./DrawnPdf')).DrawnPdf }));

/** A document that can be scrolled. Once fetched it is read from the browser's cache. */
export const PdfDocument = (props: PdfDocumentProps) => (
  <Suspense fallback={<PageLoading />}>
    <DrawnPdf {...props} />
  </Suspense>
);

/** Documents can be private, so whoever signs out leaves none behind. */
export const clearPdfCache = (): Promise<void> => documentCache.clear();
