/*
 * Lets the user browse the phone's library page by page, look at one item in large and pick
 * several photos. Two states drive it: the item shown large, and the chosen photos in their order.
 * Touches on the cells change these through `press` and `toggle`, and the cells just draw what
 * they are given. `goOn` then picks the next page: a video goes to Media, one photo to
 * PhotoEditor, several to ViewMultiSelect. Photos are copied first and the copies handed to
 * `dropLater`; a video is passed on as it is.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { IconButton } from '@/components/organism/IconButton';
import { PagedList } from '@/components/organism/loading/PagedList';
import { usePagedList } from '@/components/organism/loading/usePagedList';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { alert, toast } from '@/platform/notices';
import {
  type CopiedItem,
  chooseMore,
  type GalleryItem,
  isVideoItem,
  LIBRARY_PAGE,
  LibraryPicture,
  libraryPage,
} from '@/platform/photoLibrary';
import { copyPhoto } from '@/platform/photos';
import { Video } from '@/platform/video';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { dropLater } from './draft';
import { durationText, isSameItem, withOtherPhoto, withPhotoToggled } from './selection';
import { words } from './words';

const COLUMNS = 3;

/**
 * Defined outside the component, so the list gets the same object at every render.
 */
const source = {
  size: LIBRARY_PAGE,
  ask: libraryPage,
  // Undefined marks an answer that isn't a list. The items inside an array aren't checked.
  read: (items: unknown): GalleryItem[] | undefined => (Array.isArray(items) ? items : undefined),
  key: ({ node }: GalleryItem) => node.image.uri,
  // A page that isn't full is the last. If the library ends exactly with a full page, that page
  // doesn't count as the last yet.
  isLast: (items: readonly GalleryItem[]) => items.length < LIBRARY_PAGE,
};

/**
 * The copy goes through `dropLater` before it takes the place of the original photo in the item.
 * If copying fails, the error reaches the `catch` in `goOn`.
 */
const copyOf = async (item: GalleryItem) => withOtherPhoto(item, dropLater(await copyPhoto(item.node.image.uri)));

type Props = {
  from: string;
  /** The user has allowed the app to see only some of their photos. */
  isLimited: boolean;
};

/** The phone's photos and videos. The one that was touched last shows large. */
export function Gallery({ from, isLimited }: Props) {
  const t = useText('kavela');
  const app = useText('app');
  const w = useWords(words);
  const { themeColor } = useEdition();
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const isMuted = useAppSelector(({ stream }) => stream.mute);
  const list = usePagedList(source);
  const [shown, setShown] = useState<GalleryItem>();
  // The order counts: a photo's position here, plus one, is the number on its badge, and the
  // copies are made in the same order.
  const [chosen, setChosen] = useState<readonly GalleryItem[]>([]);
  // Until something is touched, the first item of the library is shown. While the list is empty
  // this is undefined, and neither a picture nor the button to go on appears.
  const preview = shown ?? list.items[0];

  const toggle = (item: GalleryItem) => {
    // Videos can't join a selection, so a long press on one does nothing, and neither does a tap
    // while photos are chosen.
    if (isVideoItem(item)) return;
    const next = withPhotoToggled(chosen, item);
    // No result means that the limit is reached: the user is told, and the selection stays as it
    // was.
    if (!next) return alert('', t('maxLimit'));
    // A shorter list means that the photo was taken out. The preview then moves to the last photo
    // still chosen; if none is left, it stays on the one just touched.
    setChosen(next);
    // A photo that was taken out isn't shown large any more.
    setShown(next.length < chosen.length ? (next.at(-1) ?? item) : item);
  };
  // A tap just shows the item until a selection has begun, by a long press or the button on the
  // preview. From then on a tap adds or removes.
  const press = (item: GalleryItem) => (chosen.length > 0 ? toggle(item) : setShown(item));

  const goOn = () =>
    busy(async () => {
      // With nothing chosen, the default makes the previewed item the one to go on with. As
      // `chosen` contains no videos, a video can get here just by this way.
      const [first = preview] = chosen;
      if (!first) return;
      if (isVideoItem(first)) return page.open('Media', { selectedItem: first, from });
      try {
        // If one copy fails, the whole step is given up: no page opens, and the selection remains
        // for another try.
        const copies: CopiedItem[] = [];
        // Copied one by one: four large photos at once may need too much memory.
        for (const item of chosen.length > 0 ? chosen : [first]) copies.push(await copyOf(item));
        const [copy] = copies;
        // Several photos travel as whole items, a single one as its address alone.
        if (copies.length > 1) page.open('ViewMultiSelect', { selectedItems: copies, from });
        else if (copy) page.open('PhotoEditor', { selectedItem: copy.node.image.uri, from });
      } catch {
        toast(app('badPhoto'), 'long');
      }
    });

  // The rows depend on `chosen` and `preview`, which aren't part of the list's own data;
  // `extraData` tells the list to draw them again when these change. `findIndex` gives -1 for a
  // photo that isn't chosen, so adding one yields the 0 that Cell expects. The button for several
  // photos clears a selection if there is one, and otherwise starts it with the previewed photo.
  return (
    <View style={styles.page}>
      <View style={styles.preview}>
        {preview &&
          (isVideoItem(preview) ? (
            <Video
              source={preview.node.image.uri}
              isPlaying
              isMuted={isMuted}
              repeats
              fit="cover"
              style={styles.whole}
            />
          ) : (
            <LibraryPicture item={preview} alt={w('preview')} style={styles.whole} />
          ))}
        {preview && (
          <>
            <Button title={t('next')} icon="arrow-right" busy={isBusy} onPress={goOn} style={styles.next} />
            {!isVideoItem(preview) && (
              <IconButton
                icon="checkbox-multiple-blank"
                label={w('chooseSeveral')}
                size={20}
                color={color.white}
                isOn={chosen.length > 0}
                onPress={() => (chosen.length > 0 ? setChosen([]) : toggle(preview))}
                style={[styles.several, chosen.length > 0 && { backgroundColor: themeColor }]}
              />
            )}
          </>
        )}
      </View>
      <View style={styles.grid}>
        {isLimited && (
          <Button title={w('chooseMore')} look="text" onPress={() => void chooseMore().then(list.refresh)} />
        )}
        <PagedList
          list={list}
          numColumns={COLUMNS}
          extraData={[chosen, preview]}
          empty={<Text style={styles.empty}>No gallery photos found</Text>}
          row={(item, index) => (
            <Cell
              item={item}
              index={index}
              place={chosen.findIndex(each => isSameItem(each, item)) + 1}
              isShown={isSameItem(item, preview)}
              onPress={() => press(item)}
              onLongPress={() => toggle(item)}
            />
          )}
        />
      </View>
    </View>
  );
}

type CellProps = {
  item: GalleryItem;
  /**
   * Counts from 0; the spoken label adds one.
   */
  index: number;
  /** The photo's number among the chosen ones, from 1; 0 if it isn't chosen. */
  place: number;
  isShown: boolean;
  onPress: () => void;
  onLongPress: () => void;
};

function Cell({ item, index, place, isShown, onPress, onLongPress }: CellProps) {
  const w = useWords(words);
  const { themeColor } = useEdition();
  // A third of the window: 120 on a window 360 wide. The padding of 1 leaves a gap of 2 between
  // neighbouring pictures.
  const side = useWindowDimensions().width / COLUMNS;
  const duration = durationText(item.node.image.playableDuration);
  const isVideo = isVideoItem(item);
  return (
    <Pressable
      role="button"
      aria-label={w(isVideo ? 'video' : 'photo', { number: index + 1, duration })}
      aria-pressed={place > 0}
      onPress={onPress}
      onLongPress={onLongPress}
      style={{ width: side, height: side, padding: 1 }}
    >
      <LibraryPicture item={item} alt="" style={styles.whole} />
      {(isShown || place > 0) && <View style={[styles.mark, place > 0 && styles.chosen]} />}
      {place > 0 && (
        <View style={[styles.badge, { backgroundColor: themeColor }]}>
          <Text style={styles.place}>{place}</Text>
        </View>
      )}
      {isVideo && <Text style={styles.duration}>{duration}</Text>}
    </Pressable>
  );
}

/**
 * Preview and grid share the height equally. The veil's inset of 1 matches the padding of a cell,
 * so it covers just the picture. `chosen` is applied after `mark` and turns the light veil of the
 * shown item into a dark one, on which the badge stands out.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  preview: { flex: 1, overflow: 'hidden', backgroundColor: color.ground },
  whole: { flex: 1 },
  next: { position: 'absolute', top: space.m, right: space.m, minHeight: 40, flexDirection: 'row-reverse' },
  several: {
    position: 'absolute',
    right: space.m,
    bottom: space.m,
    borderRadius: 22,
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
  grid: { flex: 1 },
  empty: { ...type.body, padding: space.xl, color: color.muted, textAlign: 'center' },
  mark: { position: 'absolute', inset: 1, backgroundColor: 'rgba(255, 255, 255, 0.45)' },
  chosen: { backgroundColor: 'rgba(0, 0, 0, 0.75)' },
  badge: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 22,
    height: 22,
    borderRadius: 11,
    borderWidth: 1.5,
    borderColor: color.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  place: { ...type.small, fontWeight: 'bold', color: color.white },
  duration: {
    ...type.small,
    position: 'absolute',
    right: 6,
    bottom: 5,
    color: color.white,
    textShadowColor: 'rgba(0, 0, 0, 0.8)',
    textShadowRadius: 3,
  },
});
