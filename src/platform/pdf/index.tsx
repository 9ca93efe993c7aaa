import { useState } from 'react';
import { StyleSheet } from 'react-native';
import Pdf from 'react-native-pdf';
import { color } from '@/config/theme';
import { PageFailed, PageLoading } from '@/platform/webPage/PageState';
import type { PdfDocumentProps } from './document';

export type { PdfDocumentProps } from './document';

/** A document that can be scrolled and zoomed. It is loaded once, then read from the phone's cache. */
export function PdfDocument({ url, onLoad, onPage, onError, onLink }: PdfDocumentProps) {
  const [state, setState] = useState<'first' | 'failed' | 'again'>('first');
  if (state === 'failed') return <PageFailed onRetry={() => setState('again')} />;
  return (
    <Pdf
      // The second try skips the cache, which may hold an unreadable answer: some networks send a page of their own.
      source={{ uri: url, cache: state === 'first', headers: { 'Cache-Control': 'no-store' } }}
      style={styles.document}
      trustAllCerts={false}
      renderActivityIndicator={() => <PageLoading />}
      onLoadComplete={pages => onLoad?.(pages)}
      onPageChanged={page => onPage?.(page)}
      onPressLink={onLink}
      onError={error => {
        setState('failed');
        onError?.(error);
      }}
    />
  );
}

const styles = StyleSheet.create({ document: { flex: 1, backgroundColor: color.ground } });
