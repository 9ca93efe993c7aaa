/*
 * Draws a document from the address in the route's params and logs its page count, page changes,
 * errors and links. When the document has loaded and the opener was 'eClaim', a round button
 * appears over it and calls the function that came with the params.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { useEdition } from '@/config/edition';
import { color } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { PdfDocument } from '@/platform/pdf';
import { useText } from '@/translations/useText';

/** Shows a document. Only the checklist for claims can be downloaded, by a function that its opener passes on. */
export function PdfViewerScreen({ route }: ScreenProps<'PdfViewerScreen'>) {
  const { params } = route;
  const t = useText('app');
  const { themeColor } = useEdition();
  // Set by `onLoad` and not reset, so the download button stays hidden while the document loads,
  // and also if it fails before that.
  const [hasOpened, setOpened] = useState(false);
  return (
    <View style={styles.page}>
      <PdfDocument
        url={params?.url ?? ''}
        onLoad={pages => {
          setOpened(true);
          console.log(`number of pages: ${pages}`);
        }}
        onPage={page => console.log(`current page: ${page}`)}
        onError={error => console.log(error)}
        onLink={link => console.log(`Link presse: ${link}`)}
      />
      {hasOpened && params?.from === 'eClaim' && (
        <Pressable
          role="button"
          aria-label={t('download')}
          onPress={() => params.downloadFile?.()}
          style={[styles.download, { backgroundColor: themeColor }]}
        >
          <Icon name="download" color={color.white} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * The radius is half of the width and height, 28 of 56, which makes the button a circle. It lies
 * over the document and takes no room from it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.ground },
  download: {
    position: 'absolute',
    right: 24,
    bottom: 24,
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    elevation: 4,
  },
});
