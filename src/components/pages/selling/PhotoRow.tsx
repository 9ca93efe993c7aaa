/*
 * Draws a sideways scrolling strip of tiles: the pictures a listing already has, the photos chosen
 * in the form, a waiting tile for each photo still being copied, and a tile for adding more. The
 * form's `photos` entry is the one place where chosen photos are held, so removing one writes a
 * new array there. Adding is left to the parent, which supplies `onAdd` and the count in `coming`.
 */
import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Waiting } from '@/components/Layout/Waiting';
import { addressToShow, type DraftFile } from '@/components/organism/drafts/files';
import type { Form } from '@/components/organism/forms/Form';
import { Marked } from '@/components/organism/forms/Marked';
import { useEntry } from '@/components/organism/forms/useForm';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { useReply } from '@/components/organism/loading/useReply';
import { productPictureAddress } from '@/components/organism/market/ProductPicture';
import { Picture } from '@/components/organism/Picture';
import { color, radius, space } from '@/config/theme';
import { sceneChanged } from '@/platform/secondTaps';
import { useWords } from '@/translations/words';
import type { ListingEntries, ListingPhoto } from './listingEntries';
import { words } from './words';

type Props = {
  form: Form<ListingEntries>;
  /** The photos of a listing that is changed, by their file names. The marketplace accepts no new ones for it. */
  images?: readonly string[];
  /** The number of photos that are still being copied. */
  coming: number;
  /**
   * Called from the plus tile, which is missing as soon as `images` is given. An empty array
   * counts as given too.
   */
  onAdd: () => void;
};

/** The photos of a listing, in their order. */
export function PhotoRow({ form, images, coming, onAdd }: Props) {
  const t = useWords(words);
  // `mark` goes to the frame around the strip, and above 0 it also colours the border of the plus
  // tile.
  const { value: photos, mark } = useEntry(form, 'photos');
  // The photo's files stay until the form ends: the last stored draft may still name them.
  const remove = (photo: ListingPhoto) => {
    // Compares by identity and builds a new array, so the array held by the form isn't altered in
    // place.
    form.put(
      'photos',
      photos.filter(each => each !== photo),
    );
    // The later photos have moved up by one tile, so the cross of another photo may now be where
    // the finger has just pressed.
    sceneChanged();
  };
  return (
    <Marked mark={mark}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
        {images?.map((name, place) => (
          <View key={name} style={styles.tile}>
            <Picture
              source={{ uri: productPictureAddress(name) }}
              alt={t('photo', { n: place + 1 })}
              style={styles.fill}
            />
          </View>
        ))}
        {photos.map((photo, place) => {
          // Numbers start at 1 and follow the current order: when the second of three photos goes,
          // the third becomes number 2. The cross uses the same words, so its label tells which
          // photo it removes.
          const what = t('photo', { n: place + 1 });
          // The key is the kept file and not the place, so after a removal the other tiles keep
          // the pictures they have loaded.
          return (
            <View key={photo.kept} style={styles.tile}>
              <KeptPicture file={photo.small} alt={what} />
              <Cross label={t('remove', { what })} onPress={() => remove(photo)} />
            </View>
          );
        })}
        {Array.from({ length: coming }, (_, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: one is like the other
          <View key={place} style={styles.tile}>
            <Waiting />
          </View>
        ))}
        {!images && (
          <Pressable
            role="button"
            aria-label={t('addPhoto')}
            onPress={onAdd}
            style={[styles.tile, styles.add, mark > 0 && styles.wrong]}
          >
            <Icon name="plus" size={30} color={color.muted} />
          </Pressable>
        )}
      </ScrollView>
    </Marked>
  );
}

const Cross = ({ label, onPress }: { label: string; onPress: () => void }): ReactNode => (
  <IconButton icon="close" label={label} size={16} color={color.white} onPress={onPress} style={styles.cross} />
);

/**
 * The address has to be fetched first. Until it is there, the tile shows its plain background, and
 * its cross can already be pressed because it is drawn separately.
 */
function KeptPicture({ file, alt }: { file: DraftFile; alt: string }) {
  const { data } = useReply(() => addressToShow(file), file.kept);
  return data ? <Picture source={{ uri: data }} alt={alt} style={styles.fill} /> : null;
}

/**
 * `overflow: 'hidden'` cuts the pictures to the tile's rounded corners. The zero minimum sizes on
 * `cross` keep it a circle of 26, with 13 as its radius, whatever minimum the button would
 * otherwise have.
 */
const styles = StyleSheet.create({
  row: { gap: space.m },
  tile: { width: 90, height: 90, borderRadius: radius.m, overflow: 'hidden', backgroundColor: color.ground },
  fill: { width: '100%', height: '100%' },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.line,
    borderStyle: 'dashed',
  },
  wrong: { borderColor: color.danger },
  cross: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 26,
    height: 26,
    minWidth: 0,
    minHeight: 0,
    borderRadius: 13,
    backgroundColor: color.shade,
  },
});
