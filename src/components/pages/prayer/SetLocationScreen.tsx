import { useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, TextInput, View } from 'react-native';
import { at, list, text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Icon } from '@/components/organism/Icon';
import { choosePrayerPlace, coordinatesOf, locate, type Place } from '@/components/organism/prayer/places';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, noOutline, radius, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { isAndroid, isIOS } from '@/platform/os';
import { openSettings } from '@/platform/permissions';
import type { Position } from '@/platform/position';
import { setPostalCode, setUserLat, setUserLocation, setUserLong } from '@/store/marketplace';
import { setUseCurrentLocation } from '@/store/preferences';
import { store } from '@/store/store';
import { useText } from '@/translations/useText';
import { placeSearch } from './placeSearch';

const addressOf = (place: Place) => text(at(place, 'formatted_address'));

/** Only a part that is first of all a postal code counts. */
const postalCodeOf = (place: Place) =>
  text(
    at(
      list(at(place, 'address_components')).findLast(part => at(part, 'types', 0) === 'postal_code'),
      'short_name',
    ),
  );

function chooseForPrayers(place: Place) {
  store.dispatch(setUseCurrentLocation(false));
  choosePrayerPlace(place);
}

function chooseForShopping(place: Place) {
  const position = coordinatesOf(place);
  store.dispatch(setUserLocation(place));
  store.dispatch(setUserLat(position?.latitude ?? ''));
  store.dispatch(setUserLong(position?.longitude ?? ''));
  store.dispatch(setPostalCode(postalCodeOf(place)));
}

/** Chooses a place: for the prayer times, or to shop from. */
export function SetLocationScreen({ navigation, route }: ScreenProps<'SetLocationScreen'>) {
  const t = useText('MarketPlaceHome');
  const { themeColor, inkColor } = useEdition();
  const [sought, setSought] = useState('');
  const [places, setPlaces] = useState<Place[]>([]);
  const [isSearching, setSearching] = useState(false);
  const [search] = useState(() => placeSearch({ onPlaces: setPlaces, onSearching: setSearching }));
  useEffect(() => {
    search.prepare();
    return search.end;
  }, [search]);

  const type = (value: string) => {
    setSought(value);
    void search.byText(value);
  };

  const positionOfPhone = async (): Promise<Position | undefined> => {
    const located = await locate();
    if (located.is === 'found') return located.position;
    if (located.is === 'lost' && isAndroid) alert(located.message);
    if (located.is === 'refused') {
      const again = located.forever || isIOS ? openSettings : searchHere;
      alert(t('alertMsg1'), t('alertMsg2'), [
        { text: 'Cancel', style: 'cancel' },
        { text: 'OK', onPress: () => void again() },
      ]);
    }
  };
  const searchHere = () => {
    setSought(t('currentLocation'));
    return search.around(positionOfPhone);
  };

  const choose = (place: Place) => {
    search.end();
    setSought(addressOf(place));
    (route.params?.isNovaren ? chooseForPrayers : chooseForShopping)(place);
    navigation.goBack();
  };

  return (
    <FormPage style={styles.page}>
      <View style={styles.field}>
        <Icon name="magnify" size={22} color={color.muted} />
        <TextInput
          role="searchbox"
          aria-label={t('enterYourAddress')}
          placeholder={t('enterYourAddress')}
          placeholderTextColor={color.faint}
          value={sought}
          onChangeText={type}
          autoCorrect={false}
          style={styles.input}
        />
        {isSearching && <ActivityIndicator size="small" color={themeColor} />}
      </View>
      {places.length === 0 ? (
        <Pressable
          role="button"
          aria-label={t('currentLocation')}
          onPress={() => void searchHere()}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <Icon name="crosshairs-gps" size={22} color={themeColor} />
          <Text style={[styles.place, { color: inkColor }]}>{t('currentLocation')}</Text>
        </Pressable>
      ) : (
        <View role="list">
          {places.map((place, index) => (
            <Pressable
              // Two places can have the same address, and the list is always replaced as a whole.
              // biome-ignore lint/suspicious/noArrayIndexKey: see above
              key={index}
              role="button"
              aria-label={addressOf(place)}
              onPress={() => choose(place)}
              style={({ pressed }) => [styles.row, styles.line, pressed && styles.pressed]}
            >
              <Text numberOfLines={1} style={styles.place}>
                {addressOf(place)}
              </Text>
            </Pressable>
          ))}
        </View>
      )}
    </FormPage>
  );
}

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
