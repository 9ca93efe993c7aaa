import { StyleSheet, View } from 'react-native';
import { Dialog } from '@/platform/dialog';
import { laterPart } from '@/platform/laterPart';
import { useWords, type Words } from '@/translations/words';
import { LoadFailure } from './LoadFailure';
import type { PhotoGalleryProps } from './PhotoGallery';

/**
 * Photos over the whole screen, to zoom into and to swipe through. A swipe down, the back key or a button closes it.
 */
export function PhotoViewer(props: PhotoGalleryProps) {
  const w = useWords(words);
  return (
    <Dialog isVisible label={w('photos')} onDismiss={props.onClose}>
      <PhotoGallery {...props} />
    </Dialog>
  );
}

const words = { photos: { en: 'Photos', id: 'Foto' } } satisfies Words;

const styles = StyleSheet.create({ dark: { flex: 1, backgroundColor: 'black' } });

const PhotoGallery = laterPart(async () => (await import('./PhotoGallery')).PhotoGallery, {
  waiting: <View style={styles.dark} />,
  Failed: ({ onRetry }) => (
    <View style={styles.dark}>
      <LoadFailure onRetry={onRetry} />
    </View>
  ),
});
