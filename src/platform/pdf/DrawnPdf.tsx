/*
 * Reads a PDF's bytes through the cache, opens them with pdf.js and lists its pages, each of which
 * draws itself. `failed` drives the retry: setting it ends the effect's current run, and clearing
 * it starts a new one that reads the address again.
 */
import { getDocument, type PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import * as worker from 'pdfjs-dist/legacy/build/pdf.worker.mjs';
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { color, space } from '@/config/theme';
import { PageFailed, PageLoading } from '@/platform/webPage/PageState';
import type { PdfDocumentProps } from './document';
import { documentCache } from './documentCache';
import { PdfPage } from './PdfPage';

// Documents here are short, so they are read in the page itself: a worker would need a file of its own.
Object.assign(globalThis, { pdfjsWorker: worker });

export function DrawnPdf({ url, onLoad, onPage, onError, onLink }: PdfDocumentProps) {
  const [document, setDocument] = useState<PDFDocumentProxy>();
  const [failed, setFailed] = useState(false);
  // Effect events call the latest callbacks, so a parent that passes new functions doesn't make
  // the document open again.
  const loaded = useEffectEvent((pages: number) => onLoad?.(pages));
  const refused = useEffectEvent((error: unknown) => onError?.(error));

  useEffect(() => {
    if (failed) return;
    // Set by the cleanup, so that a late answer for an earlier address changes no state.
    let gone = false;
    const opening = documentCache.read(url).then(data => (gone ? undefined : getDocument({ data }).promise));
    opening.then(
      opened => {
        if (gone || !opened) return;
        setDocument(opened);
        loaded(opened.numPages);
      },
      async error => {
        // This comes before the check of `gone`, so a bad entry leaves the cache even if the user
        // has left. Otherwise a retry would read the same bytes again.
        await documentCache.forget(url).catch(() => false);
        if (gone) return;
        setFailed(true);
        refused(error);
      },
    );
    return () => {
      gone = true;
      // Waiting for `opening` also frees a document that finishes opening after the cleanup.
      opening.then(opened => opened?.loadingTask.destroy()).catch(() => {});
    };
  }, [url, failed]);

  if (failed) return <PageFailed onRetry={() => setFailed(false)} />;
  if (!document) return <PageLoading />;
  return (
    <ScrollView style={styles.document} contentContainerStyle={styles.pages}>
      {Array.from({ length: document.numPages }, (_, index) => (
        <PdfPage
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is its number
          key={index}
          document={document}
          number={index + 1}
          onSeen={page => onPage?.(page)}
          onLink={onLink}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  document: { flex: 1, backgroundColor: color.ground },
  pages: { paddingTop: space.s },
});
