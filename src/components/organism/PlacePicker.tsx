/*
 * Draws a page with a search field and, below it, either the places found or a button for places
 * around the phone. It keeps no state: typed text goes out through `onType` and must come back as
 * `sought`, and the caller does the searching and hands in `places`. The length of that list alone
 * decides which of the two is shown.
 */
import { ActivityIndicator, Pressable, StyleSheet, TextInput, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { useEdition } from '@/config/edition';
import { color, noOutline, radius, space, type } from '@/config/theme';
import { Icon } from './Icon';
import { Text } from './Text';

/**
 * `Place` can be of any type, as the page never looks inside one: it gets the text from `nameOf`
 * and hands the place back through `onChoose`.
 */
type Props<Place> = {
  /** The name of the search field. */
  label: string;
  /**
   * The field is controlled, so it shows this text and not what was typed, unless the caller takes
   * over each change.
   */
  sought: string;
  onType: (text: string) => void;
  /**
   * Only adds a spinner at the end of the field. The field and the rows stay usable meanwhile.
   */
  isSearching: boolean;
  /** The text of the button that finds places around the phone. */
  here: string;
  onHere: () => void;
  /**
   * While this is empty the page offers `onHere`, also during a search and after one that found
   * nothing. As rows are keyed by their index, a row must not come to hold state of its own.
   */
  places: readonly Place[];
  /**
   * Called twice for each row, for its label and for its text, so it should be cheap and give the
   * same answer both times. The text is cut to one line; the label keeps the whole name.
   */
  nameOf: (place: Place) => string;
  onChoose: (place: Place) => void;
};

/** A page to find a place by its name, or around the phone. */
export function PlacePicker<Place>(props: Props<Place>) {
  const { label, sought, onType, isSearching, here, onHere, places, nameOf, onChoose } = props;
  // Colours the parts that belong to the edition: the spinner and the button for nearby places.
  // The rows of places keep the plain text colour.
  const { themeColor } = useEdition();
  return (
    <FormPage style={styles.page}>
      <View style={styles.field}>
        <Icon name="magnify" size={22} color={color.muted} />
        <TextInput
          role="searchbox"
          aria-label={label}
          placeholder={label}
          placeholderTextColor={color.muted}
          value={sought}
          onChangeText={onType}
          autoCorrect={false}
          style={styles.input}
        />
        {isSearching && <ActivityIndicator size="small" color={themeColor} />}
      </View>
      {places.length === 0 ? (
        <Pressable
          role="button"
          aria-label={here}
          onPress={onHere}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <Icon name="crosshairs-gps" size={22} color={themeColor} />
          <Text style={[styles.place, { color: themeColor }]}>{here}</Text>
        </Pressable>
      ) : (
        <View>
          {places.map((place, index) => (
            <Pressable
              // Two places can have the same name, and the list is always replaced as a whole.
              // biome-ignore lint/suspicious/noArrayIndexKey: see above
              key={index}
              role="button"
              aria-label={nameOf(place)}
              onPress={() => onChoose(place)}
              style={({ pressed }) => [styles.row, styles.line, pressed && styles.pressed]}
            >
              <Text numberOfLines={1} style={styles.place}>
                {nameOf(place)}
              </Text>
            </Pressable>
          ))}
        </View>
      )}
    </FormPage>
  );
}

/**
 * In `input`, `minWidth: 0` lets the field shrink beside the icon and the spinner; in browsers it
 * would otherwise keep its own least width and push them out. `row` is shared by the button and
 * the places, and only the places add `line` below themselves.
 */
const styles = StyleSheet.create({
  page: { paddingHorizontal: space.l, gap: space.s },
  field: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderRadius: radius.m,
    backgroundColor: color.ground,
  },
  input: {
    ...type.body,
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    color: color.text,
    ...noOutline,
  },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.s },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: color.line },
  pressed: { opacity: 0.6 },
  place: { ...type.body, flex: 1, fontWeight: '600', color: color.text },
});
