/*
 * Draws a row with a search button in the shape of a text field, a camera button inside the same
 * frame, and optional buttons for the place and the basket around it. Nothing can be typed here: a
 * press on the field leaves through `entries.search`, and the camera calls the function that the
 * parent supplies. The optional parts depend on `hasPlace` and `basket` alone, so the same row
 * fits several pages.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { BasketButton } from '@/components/organism/market/BasketButton';
import { type Half, halves } from '@/components/organism/market/halves';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { useWords } from '@/translations/words';
import { type BuyingEntries, takeWay } from './waysOut';
import { words } from './words';

type Props = {
  entries: BuyingEntries;
  /**
   * Comes from outside because the parent also has to draw the sheet that belongs to the photo
   * search.
   */
  choosePhoto: () => void;
  /** The half of the market whose basket stands beside the field. */
  basket?: Half;
  /**
   * Adds the place button before the field and also switches the basket, if there is one, to the
   * minimart's icons.
   */
  hasPlace?: boolean;
};

/** The button that opens the search. It looks like a search field. */
export function SearchRow({ entries, choosePhoto, basket, hasPlace }: Props) {
  // The camera button stands beside the pressable part and not within it, so a press on it doesn't
  // open the search as well.
  const w = useWords(words);
  const { themeColor } = useEdition();
  return (
    <View style={styles.row}>
      {hasPlace && (
        <IconButton
          icon="map-marker-outline"
          label={w('place')}
          color={themeColor}
          onPress={() => takeWay(entries.place)}
        />
      )}
      <View style={styles.field}>
        <Pressable
          role="button"
          aria-label={w('lookingFor')}
          onPress={() => takeWay(entries.search)}
          style={styles.search}
        >
          <Icon name="magnify" size={20} color={color.muted} />
          <Text numberOfLines={2} style={styles.text}>
            {w('lookingFor')}
          </Text>
        </Pressable>
        <IconButton icon="camera" size={20} label={w('byPhoto')} color={themeColor} onPress={choosePhoto} />
      </View>
      {basket && (
        <BasketButton
          half={basket}
          most={basket === 'mall' ? 99 : 9}
          icons={hasPlace ? halves.minimart.basket : undefined}
          isRound
        />
      )}
    </View>
  );
}

/**
 * The field is 44 high and two lines of text need 2 × 17 = 34, so the longer text still fits.
 * `search` takes the full height, which makes the whole field up to the camera respond to a press.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.m },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    borderRadius: radius.round,
    backgroundColor: color.surface,
    boxShadow: '0 1px 5px rgba(0, 0, 0, 0.2)',
  },
  search: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center', gap: space.s, paddingLeft: space.m },
  /** The text takes two lines on narrow phones. */
  text: { ...type.label, fontSize: 14, lineHeight: 17, flex: 1, color: color.muted },
});
