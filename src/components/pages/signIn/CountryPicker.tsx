/*
 * Shows the chosen country's dialing code as a button and opens a searchable list of countries in
 * a dialog. The choice itself belongs to the parent: it comes in as `chosen` and goes out through
 * `onChoose`. The button part holds only whether the dialog is open, and the list part holds only
 * the search text, from which the visible rows are worked out at each drawing.
 */
import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { countryDialingCodes, type DialingCountry } from '@/config/countryDialingCodes';
import { useEdition } from '@/config/edition';
import { color, noOutline, radius, space, type } from '@/config/theme';
import { Dialog } from '@/platform/dialog';
import { AboveKeyboard } from '@/platform/keyboard';
import { useText } from '@/translations/useText';
import { findCountries } from './findCountries';

/**
 * The height of a row, used both by the row's style and by `getItemLayout`. The two must agree, or
 * the list scrolls to wrong places: row 10 is expected at 10 * 52 = 520.
 */
const ROW = 52;

/**
 * `chosen` must be an object out of `countryDialingCodes`, not a copy, because the list finds and
 * ticks it by identity.
 */
type Props = { chosen: DialingCountry; onChoose: (country: DialingCountry) => void };

/** The dialing code before the number. It opens the list of all countries. */
export function CountryPicker({ chosen, onChoose }: Props) {
  const t = useText('app');
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Pressable
        role="button"
        aria-label={`${t('country')}: ${chosen.name} +${chosen.dialingCode}`}
        onPress={() => setOpen(true)}
        style={styles.code}
      >
        <Text style={styles.flag}>{chosen.emoji}</Text>
        <Text style={styles.digits}>{`+${chosen.dialingCode}  `}</Text>
        <Icon name="chevron-down" size={18} color={color.muted} />
      </Pressable>
      <Dialog isVisible={isOpen} label={t('country')} onDismiss={() => setOpen(false)}>
        <CountryList
          chosen={chosen}
          onChoose={country => {
            // The list doesn't close itself after a choice, so the dialog is closed here before
            // the parent hears of the country.
            setOpen(false);
            onChoose(country);
          }}
          onClose={() => setOpen(false)}
        />
      </Dialog>
    </>
  );
}

/**
 * The dialog's content. A tap on a row hands the country to `onChoose`, and the back arrow leaves
 * through `onClose` without changing the choice.
 */
function CountryList({ chosen, onChoose, onClose }: Props & { onClose: () => void }) {
  const t = useText('app');
  const { themeColor } = useEdition();
  const { top, bottom } = useSafeAreaInsets();
  const [sought, setSought] = useState('');
  // Worked out anew from the full list at each drawing, so deleting letters brings countries back.
  const found = findCountries(countryDialingCodes, sought);
  // Without a search, the list opens at the chosen country.
  const [first] = useState(() => Math.max(0, countryDialingCodes.indexOf(chosen) - 3));

  // The list starts three rows above the chosen country, so that its neighbours are visible: index
  // 10 gives 7, while index 1 gives -2 and is raised to 0. A country that isn't found has index -1
  // and also ends at 0. `getItemLayout` lets the list start there without measuring the rows
  // above. With `handled`, a tap on a row counts at once even while the keyboard is open.
  return (
    <AboveKeyboard style={[styles.page, { paddingTop: top }]}>
      <View style={styles.bar}>
        <IconButton icon="arrow-left" label={t('back')} onPress={onClose} />
        <TextInput
          role="searchbox"
          aria-label={t('search')}
          placeholder={t('search')}
          placeholderTextColor={color.muted}
          value={sought}
          onChangeText={setSought}
          autoCorrect={false}
          autoCapitalize="none"
          style={styles.search}
        />
      </View>
      <FlatList
        data={found}
        keyExtractor={({ code }) => code}
        getItemLayout={(_, index) => ({ length: ROW, offset: ROW * index, index })}
        initialScrollIndex={sought ? 0 : first}
        initialNumToRender={20}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: bottom }}
        ListEmptyComponent={<Text style={styles.nothing}>{t('noCountry')}</Text>}
        renderItem={({ item }) => (
          <Pressable
            role="radio"
            aria-label={`${item.name}: +${item.dialingCode}`}
            aria-checked={item === chosen}
            onPress={() => onChoose(item)}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            <Text style={styles.flag}>{item.emoji}</Text>
            <Text style={styles.name} numberOfLines={1}>
              {item.name}: +{item.dialingCode}
            </Text>
            {item === chosen && <Icon name="check" size={20} color={themeColor} />}
          </Pressable>
        )}
      />
    </AboveKeyboard>
  );
}

/**
 * `row` has a fixed height, so a name is cut to one line instead of making its row taller.
 */
const styles = StyleSheet.create({
  code: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  flag: { fontSize: 20, lineHeight: 26, marginRight: space.s },
  digits: { ...type.body, color: color.text },
  page: { flex: 1, backgroundColor: color.surface },
  bar: { flexDirection: 'row', alignItems: 'center', padding: space.s, borderBottomWidth: 1, borderColor: color.line },
  search: {
    ...type.body,
    flex: 1,
    height: 44,
    paddingHorizontal: space.m,
    borderRadius: radius.m,
    backgroundColor: color.ground,
    color: color.text,
    ...noOutline,
  },
  row: { height: ROW, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.l },
  pressed: { backgroundColor: color.ground },
  name: { ...type.body, flex: 1, color: color.text },
  nothing: { ...type.body, padding: space.xl, color: color.muted, textAlign: 'center' },
});
