/*
 * Shows photos in a horizontal pager whose position belongs to the parent. Swipes and arrows both
 * work by scrolling: an arrow only scrolls the row, and the scroll events then report the new
 * place through onTurn. The parent answers with a new shown, which updates the counter and the
 * arrows. With onEdit each photo is also a button.
 */
import { type ComponentRef, useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { IconButton } from '@/components/organism/IconButton';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { useWords } from '@/translations/words';
import { words } from './words';

/** The part of a photo that has to be in sight for it to count as shown. */
const SEEN = 0.8;

type Props = {
  photos: readonly string[];
  /** The index of the shown photo. */
  shown: number;
  /**
   * The parent must store this place as shown. Otherwise the counter stands still and each further
   * scroll event reports the same place again.
   */
  onTurn: (place: number) => void;
  /** Opens the editor for a photo. */
  onEdit?: (place: number) => void;
};

/** The photos of a post, one at a time: a swipe or an arrow turns to the next. */
export function EditedPhotos({ photos, shown, onTurn, onEdit }: Props) {
  const w = useWords(words);
  const { width } = useWindowDimensions();
  const row = useRef<ComponentRef<typeof ScrollView>>(null);
  // Doesn't call onTurn itself. The scroll it starts passes through follow, so there is one way
  // for shown to change.
  const turn = (place: number) => row.current?.scrollTo({ x: place * width, animated: true });
  // Reports a page once it is at least about four fifths in sight, and only if it isn't the shown
  // one already. With a width of 400, an offset of 300 is 0.75 of a page: the nearest is 1, but
  // 0.25 away, so nothing happens. At 330 it is 0.825, only 0.175 away, and onTurn(1) is called.
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const at = nativeEvent.contentOffset.x / width;
    const nearest = Math.round(at);
    if (nearest !== shown && Math.abs(at - nearest) <= 1 - SEEN) onTurn(nearest);
  };
  // Photo and margins together fill exactly one window width, for example 20 + 360 + 20 = 400.
  // Both turn and follow count on pages of that width.
  const side = width - 2 * MARGIN;
  const count = photos.length;
  return (
    <View>
      <ScrollView
        ref={row}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        overScrollMode="never"
        scrollEventThrottle={16}
        onScroll={follow}
      >
        {photos.map((photo, place) => (
          <Pressable
            // biome-ignore lint/suspicious/noArrayIndexKey: a photo changes in its place
            key={place}
            role={onEdit ? 'button' : undefined}
            aria-label={onEdit && w('editPhoto', { number: place + 1 })}
            disabled={!onEdit}
            onPress={() => onEdit?.(place)}
            style={styles.page}
          >
            <Picture
              source={photo}
              contentFit="cover"
              alt={onEdit ? '' : w('ofPhotos', { number: place + 1, count })}
              style={[styles.photo, { width: side, height: side }]}
            />
          </Pressable>
        ))}
      </ScrollView>
      {count > 1 && (
        <View style={styles.turning}>
          <IconButton
            icon="chevron-left"
            label={w('previousPhoto')}
            disabled={shown === 0}
            onPress={() => turn(shown - 1)}
          />
          <Text style={styles.number} aria-label={w('ofPhotos', { number: shown + 1, count })}>
            {shown + 1}/{count}
          </Text>
          <IconButton
            icon="chevron-right"
            label={w('nextPhoto')}
            disabled={shown === count - 1}
            onPress={() => turn(shown + 1)}
          />
        </View>
      )}
    </View>
  );
}

/**
 * Used for the padding of a page and for the side of a photo, so both change together. It may
 * stand below the component because it is read only when that renders.
 */
const MARGIN = 20;

const styles = StyleSheet.create({
  page: { paddingHorizontal: MARGIN },
  photo: { borderRadius: 5, backgroundColor: color.line },
  turning: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  number: { ...type.body, minWidth: 36, color: color.muted, textAlign: 'center' },
});
