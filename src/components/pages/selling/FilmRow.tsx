/*
 * Shows the row for a listing's video in one of two states. While a new video is being prepared,
 * it is a progress bar with a stop button. Otherwise it is a row with a still of the video, and a
 * tap on it opens the choice between camera and library. The new video is the form's `film` entry;
 * picking one is left to the caller through `onPick`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { addressToShow, type DraftFile } from '@/components/organism/drafts/files';
import type { Form } from '@/components/organism/forms/Form';
import { useEntry } from '@/components/organism/forms/useForm';
import { IconButton } from '@/components/organism/IconButton';
import { ListRow } from '@/components/organism/ListRow';
import { useReply } from '@/components/organism/loading/useReply';
import { useChoice } from '@/components/organism/MenuSheet';
import { Overlay } from '@/components/organism/Overlay';
import { Picture } from '@/components/organism/Picture';
import { ProgressBar } from '@/components/organism/ProgressBar';
import { hosts } from '@/config/hosts';
import { color, radius, space } from '@/config/theme';
import { filmStill } from '@/platform/filmStill';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import type { ListingEntries } from './listingEntries';
import { words } from './words';

type Props = {
  form: Form<ListingEntries>;
  /** The present video of a listing that is changed. A new one replaces it. */
  stored?: string;
  /** The progress of the new video, from 0 to 1, and how to stop it. */
  coming?: { part: number; stop: () => void };
  onPick: (from: 'camera' | 'library') => void;
};

/**
 * A new film goes before the stored video, in the same order as in the row. With neither, the
 * result is an empty text and no still is made.
 */
const stillOf = async (film: DraftFile | undefined, stored: string | undefined) => {
  if (film) return filmStill(await addressToShow(film));
  return stored ? filmStill(`${hosts.videoProduction}/videos/${stored}`) : '';
};

/** The video of a listing, with the buttons to choose one. */
export function FilmRow({ form, stored, coming, onPick }: Props) {
  const t = useText('ListingDetails');
  const w = useWords(words);
  const { value: film } = useEntry(form, 'film');
  // The second argument tells which video the still belongs to: the new film's `kept`, or else the
  // stored name. It has to follow the same order as `stillOf`, or a still could be matched with
  // the wrong video.
  const { data: still } = useReply(() => stillOf(film, stored), film?.kept ?? stored);
  const [isOpen, setOpen] = useState(false);
  const { choose, onClosed } = useChoice(() => setOpen(false));
  // An empty `stored` counts as no video, as it does in `stillOf`. The hooks all stand above the
  // return for `coming`, because React needs the same hooks in the same order at each render.
  const hasFilm = film !== undefined || !!stored;
  if (coming) {
    return (
      <View style={styles.coming}>
        <View style={styles.bar}>
          <ProgressBar part={coming.part} text={w('preparing')} />
        </View>
        <IconButton icon="close" label={w('remove', { what: w('film') })} onPress={coming.stop} />
      </View>
    );
  }
  // The frame appears for either kind of video, even before its still has arrived. The remove
  // button depends on `film` alone: it clears the new video, after which a stored one shows again.
  // A stored video can't be removed here, only replaced.
  return (
    <View style={styles.wide}>
      <ListRow
        title={t('uploadVideo')}
        subtitle={hasFilm ? undefined : t('selectVideo')}
        left={
          hasFilm && (
            <View style={styles.still}>
              {still ? <Picture source={{ uri: still }} alt={w('film')} style={styles.fill} /> : null}
            </View>
          )
        }
        right={
          film && (
            <IconButton
              icon="close"
              label={w('remove', { what: w('film') })}
              onPress={() => form.put('film', undefined)}
            />
          )
        }
        onPress={() => setOpen(true)}
      />
      <Overlay
        isVisible={isOpen}
        label={t('uploadVideo')}
        fades
        onDismiss={() => setOpen(false)}
        onClosed={onClosed}
        style={styles.options}
      >
        <ListRow title="Capture new video" onPress={() => choose({ opens: () => onPick('camera') })} />
        <ListRow title="Select from gallery" onPress={() => choose({ opens: () => onPick('library') })} />
      </Overlay>
    </View>
  );
}

/**
 * `still` fixes a frame of 50 by 50 and clips the picture to its rounded corners, while `fill`
 * stretches the picture over that frame.
 */
const styles = StyleSheet.create({
  /** The row has margins of its own. */
  wide: { marginHorizontal: -space.l },
  coming: { flexDirection: 'row', alignItems: 'center' },
  bar: { flex: 1 },
  still: { width: 50, height: 50, borderRadius: radius.s, overflow: 'hidden', backgroundColor: color.ground },
  fill: { width: '100%', height: '100%' },
  options: { width: 340 },
});
