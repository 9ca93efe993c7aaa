/*
 * Finds places by typed text or around the current position, and stores the chosen one for the
 * prayers or for shopping. The picker's events go to one `placeSearch` object, which reports its
 * results through the two state setters. Choosing a place ends the search, stores the place and
 * leaves the screen.
 */
import { useEffect, useState } from 'react';
import { at, list, text } from '@/api/read';
import { PlacePicker } from '@/components/organism/PlacePicker';
import {
  choosePrayerPlace,
  coordinatesOf,
  type GeocodedPlace,
  locateWithReason,
} from '@/components/organism/prayer/places';
import type { ScreenProps } from '@/navigation/go';
import { setPostalCode, setUserLat, setUserLocation, setUserLong } from '@/store/marketplace';
import { setUseCurrentLocation } from '@/store/preferences';
import { store } from '@/store/store';
import { useText } from '@/translations/useText';
import { placeSearch } from './placeSearch';

const addressOf = (place: GeocodedPlace) => text(at(place, 'formatted_address'));

/** A part counts only if a postal code is its first type. */
const postalCodeOf = (place: GeocodedPlace) =>
  text(
    at(
      list(at(place, 'address_components')).findLast(part => at(part, 'types', 0) === 'postal_code'),
      'short_name',
    ),
  );

/**
 * The use of the current location goes off even for a place that was found around the current
 * position, as `choose` treats both kinds alike.
 */
function chooseForPrayers(place: GeocodedPlace) {
  store.dispatch(setUseCurrentLocation(false));
  choosePrayerPlace(place);
}

function chooseForShopping(place: GeocodedPlace) {
  const position = coordinatesOf(place);
  store.dispatch(setUserLocation(place));
  // The coordinates are overwritten even if the place has none, so those of the previous place
  // can't stay beside the new one.
  store.dispatch(setUserLat(position?.latitude ?? ''));
  store.dispatch(setUserLong(position?.longitude ?? ''));
  store.dispatch(setPostalCode(postalCodeOf(place)));
}

/** Chooses a place: for the prayer times, or to shop from. */
export function SetLocationScreen({ navigation, route }: ScreenProps<'SetLocationScreen'>) {
  const t = useText('MarketPlaceHome');
  const [sought, setSought] = useState('');
  const [places, setPlaces] = useState<GeocodedPlace[]>([]);
  const [isSearching, setSearching] = useState(false);
  // The initializer runs once, so the same search object lasts through all renders of this screen.
  const [search] = useState(() => placeSearch({ onPlaces: setPlaces, onSearching: setSearching }));
  useEffect(() => {
    search.prepare();
    // `end` is handed to React as a bare function, so it can't rely on `this`. After a choice it
    // runs again when the screen goes, so it has to bear a second call.
    return search.end;
  }, [search]);

  const type = (value: string) => {
    setSought(value);
    void search.byText(value);
  };

  const searchHere = () => {
    // Sets the field directly and not through `type`, which would start a text search for these
    // words.
    setSought(t('currentLocation'));
    return search.around(() => locateWithReason({ title: t('alertMsg1'), message: t('alertMsg2') }));
  };

  const choose = (place: GeocodedPlace) => {
    search.end();
    setSought(addressOf(place));
    // Without parameters the place is for shopping.
    (route.params?.isNovaren ? chooseForPrayers : chooseForShopping)(place);
    navigation.goBack();
  };

  return (
    <PlacePicker
      label={t('enterYourAddress')}
      sought={sought}
      onType={type}
      isSearching={isSearching}
      here={t('currentLocation')}
      onHere={() => void searchHere()}
      places={places}
      nameOf={addressOf}
      onChoose={choose}
    />
  );
}
