/*
 * Lets the user pick a country by typing a part of its name. The choice itself belongs to the
 * caller: with a code in country the field gives way to a chip that clears the choice when
 * pressed, and without one the text field and its matches are shown. The typed text is the field's
 * own state. CountryRow is exported so that other lists of countries look and act the same.
 */
import { useState } from 'react';
import { type NativeScrollEvent, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { color, fieldFrame, radius, space, type } from '@/config/theme';
import { useWords } from '@/translations/words';
import { type Country, countriesWith } from './countries';
import { Flag } from './Flag';
import { words } from './words';

type Props = {
  /** The chosen country; without a code none is chosen. */
  country: Country;
  /**
   * Empty for no error. It is shown under the chip as well as at the text field.
   */
  error: string;
  /** Called with the country; with empty texts when the choice is cleared. */
  countrySelect: (country: Country) => void;
};

/** A field that finds countries by a part of their name. */
export function CountrySearchField({ country, error, countrySelect }: Props) {
  const t = useWords(words);
  // Stands above the early return for the chip, because React needs the same hooks in the same
  // order at each render.
  const [typed, setTyped] = useState('');
  if (country.code) {
    return (
      <View style={styles.field}>
        <Pressable
          role="button"
          aria-label={t('clearCountry', { country: country.name })}
          onPress={() => countrySelect({ code: '', name: '' })}
          style={styles.chip}
        >
          <Flag code={country.code} />
          <Text style={styles.name}>{country.name}</Text>
          <Icon name="close" size={20} color={color.danger} />
        </Pressable>
        {error !== '' && <Text style={styles.error}>{error}</Text>}
      </View>
    );
  }
  return (
    <View style={styles.field}>
      <TextField label="Search country..." value={typed} onChangeText={setTyped} error={error} autoCorrect={false} />
      {typed !== '' && (
        <Matches
          key={typed}
          countries={countriesWith(typed)}
          onChoose={chosen => {
            // The component stays mounted while the chip is shown. Without this, the old text and
            // its matches would be back as soon as the choice is cleared.
            setTyped('');
            countrySelect(chosen);
          }}
        />
      )}
    </View>
  );
}

/**
 * onChoose is shared by the rows and by Matches, which passes it through.
 */
type RowProps = { country: Country; onChoose: (country: Country) => void };

/**
 * Passes on a new object with just the code and the name.
 */
export const CountryRow = ({ country: { code, name }, onChoose }: RowProps) => (
  <Pressable
    role="button"
    aria-label={name}
    onPress={() => onChoose({ code, name })}
    style={({ pressed }) => [styles.row, pressed && styles.pressed]}
  >
    <Flag code={code} />
    <Text style={styles.name}>{name}</Text>
  </Pressable>
);

/** The number of countries that are drawn at first, and that are added whenever the end comes near. */
const PAGE = 8;
/**
 * True when less than one view height is left below the visible part. In a view 220 high with 16
 * rows of 44, 704 in all, that is from an offset of more than 264, as 264 + 440 = 704.
 */
const isNearEnd = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
  contentOffset.y + 2 * layoutMeasurement.height > contentSize.height;

function Matches({ countries, onChoose }: { countries: readonly Country[]; onChoose: RowProps['onChoose'] }) {
  // Starts again at PAGE for each new text, as the caller uses the text as the key. It may grow
  // past the number of countries, which slice tolerates.
  const [count, setCount] = useState(PAGE);
  // Without this, a text that matches nothing would leave an empty frame under the field.
  if (!countries.length) return null;
  return (
    <ScrollView
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={50}
      onScroll={({ nativeEvent }) => isNearEnd(nativeEvent) && setCount(count + PAGE)}
      style={styles.list}
    >
      {countries.slice(0, count).map(country => (
        <CountryRow key={country.code} country={country} onChoose={onChoose} />
      ))}
    </ScrollView>
  );
}

/**
 * The limit on the list's height is what makes it scroll on its own inside the page.
 */
const styles = StyleSheet.create({
  field: { gap: space.xs },
  chip: { ...fieldFrame, gap: space.m },
  name: { ...type.body, flex: 1, color: color.text },
  error: { ...type.label, color: color.danger },
  list: {
    maxHeight: 220,
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.m,
    backgroundColor: color.surface,
  },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.m },
  pressed: { backgroundColor: color.ground },
});
