import { lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { Dialog } from '@/platform/dialog';
import { useWords, type Words } from '@/translations/words';
import type { PhotoGalleryProps } from './PhotoGallery';

const PhotoGallery = lazy(async () => ({ default: (await import('./PhotoGallery')).PhotoGallery }));

/** Photos over the whole screen, to zoom into and to swipe through. A swipe down, the back key or a button closes it. */
export function PhotoViewer(props: PhotoGalleryProps) {
  const w = useWords(words);
  return (
    <Dialog isVisible label={w('photos')} onDismiss={props.onClose}>
      <Suspense fallback={<View style={styles.dark} />}>
        <PhotoGallery {...props} />
      </Suspense>
    </Dialog>
  );
}

const words = { photos: { en: 'Photos', id: 'Foto' } } satisfies Words;

const styles = StyleSheet.create({ dark: { flex: 1, backgroundColor: 'black' } });
