import { useState } from 'react';
import { StyleSheet } from 'react-native';
import ReactNativeBlobUtil from 'react-native-blob-util';
import Pdf from 'react-native-pdf';
import { color } from '@/config/theme';
import { PageFailed, PageLoading } from '@/platform/webPage/PageState';
import type { PdfDocumentProps } from './document';

export type { PdfDocumentProps } from './document';

/** A document that can be scrolled and zoomed. Once fetched it is read from the phone's cache. */
export function PdfDocument({ url, onLoad, onPage, onError, onLink }: PdfDocumentProps) {
  const [failed, setFailed] = useState(false);
  if (failed) return <PageFailed onRetry={() => setFailed(false)} />;
  return (
    <Pdf
      source={{ uri: url.startsWith('/') ? `file://${url}` : url, cache: true }}
      style={styles.document}
      trustAllCerts={false}
      renderActivityIndicator={() => <PageLoading />}
      onLoadComplete={pages => onLoad?.(pages)}
      onPageChanged={page => onPage?.(page)}
      onPressLink={onLink}
      onError={error => {
        setFailed(true);
        onError?.(error);
      }}
    />
  );
}

/** Documents can be private, so whoever signs out leaves none behind. */
export async function clearPdfCache(): Promise<void> {
  const { fs } = ReactNativeBlobUtil;
  const files = await fs.ls(fs.dirs.CacheDir);
  const documents = files.filter(name => name.endsWith('.pdf'));
  await Promise.all(documents.map(name => fs.unlink(`${fs.dirs.CacheDir}/${name}`)));
}

const styles = StyleSheet.create({ document: { flex: 1, backgroundColor: color.ground } });
