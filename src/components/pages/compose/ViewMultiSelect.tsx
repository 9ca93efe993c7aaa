/*
 * Lets the user edit the photos of a post one by one, then uploads them and opens the page where
 * their filters are chosen. The route's items are copied into state, and the pager, the upload and
 * the next page's data all follow from that copy. An edit replaces one item by its place in the
 * list. The upload's answer is matched by the same places, so the order of the list has to stay as
 * it is.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '@/components/organism/Button';
import { PhotoEditing } from '@/components/organism/photoEditor/PhotoEditing';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { navigate, type ScreenProps, usePage } from '@/navigation/go';
import { Dialog } from '@/platform/dialog';
import type { Photo } from '@/platform/photos';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { dropLater } from './draft';
import { EditedPhotos } from './PhotoPager';
import { withOtherPhoto } from './selection';
import { UploadState } from './UploadState';
import { uploadPhotos } from './uploads';
import { useUpload } from './useUpload';
import { words } from './words';

/** The photos of a post with several: each can be edited, then all are sent for their filters. */
export function ViewMultiSelect({ route }: ScreenProps<'ViewMultiSelect'>) {
  const { selectedItems, from } = route.params;
  const t = useText('kavela');
  const w = useWords(words);
  const [items, setItems] = useState(selectedItems);
  const photos = items.map(({ node }) => node.image);
  const [shown, setShown] = useState(0);
  const [edited, setEdited] = useState<number>();
  const { sending, end, start } = useUpload(watch => uploadPhotos(photos, watch));
  const page = usePage();

  // Closes the editor. With a photo, the item at `edited` is replaced and the new file is noted
  // for deletion at the end of the post; without one, nothing changes.
  const close = (photo?: Photo) => {
    if (photo) setItems(items.map((item, place) => (place === edited ? withOtherPhoto(item, dropLater(photo)) : item)));
    setEdited(undefined);
  };
  const goOn = async () => {
    const outcome = await start();
    // A refused, unclear or missing outcome stops here, and the user stays on the page with the
    // edits kept.
    if (outcome?.is !== 'done') return;
    // These are the photos that were sent: `goOn` keeps the list of its own render, and editing is
    // off while sending.
    const data = photos.flatMap(({ uri, width, height }, place) => {
      const filterImages = outcome.found[place] ?? [];
      const [selectedImage] = filterImages;
      return selectedImage ? [{ uri, width, height, filterImages, selectedImage }] : [];
    });
    page.open('MultiplePhotosFilter', { data, from });
  };

  // Compares with `undefined` because 0 is a valid place: the first photo.
  const photo = edited === undefined ? undefined : photos[edited];
  // After a failed upload the button gives way to the retry in `UploadState`. After a finished one
  // it returns, so that somebody who comes back can send the photos again.
  const isWaiting = !sending.isSending && (!end || end.is === 'done');
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <EditedPhotos
        photos={photos.map(({ uri }) => uri)}
        shown={shown}
        onTurn={setShown}
        onEdit={sending.isSending ? undefined : setEdited}
      />
      <Text style={styles.hint}>{w('tapToEdit')}</Text>
      {isWaiting && <Button title={t('continue')} onPress={goOn} style={styles.button} />}
      <UploadState
        sending={sending}
        end={end}
        onRetry={goOn}
        onPhoneFilters={() => navigate('GLFiltersMultipleImages', { selectedItems: items, from })}
      />
      <Dialog isVisible={photo !== undefined} label={w('preview')} onDismiss={() => close()}>
        {photo && <PhotoEditing uri={photo.uri} onDone={close} onCancel={() => close()} />}
      </Dialog>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { flexGrow: 1, justifyContent: 'center', paddingVertical: space.l },
  hint: { ...type.label, color: color.muted, textAlign: 'center', marginBottom: space.l },
  button: { marginHorizontal: space.l },
});
