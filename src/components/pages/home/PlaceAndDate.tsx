import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { chosenPlace } from '@/components/organism/prayer/places';
import { Text } from '@/components/organism/Text';
import { useLate } from '@/components/organism/useLate';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { navigate } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { hijriText, type PrayerDay } from './homeContent';
import type { HomeSpec } from './homeSpec';

type Props = {
  home: HomeSpec;
  prayerDay: PrayerDay;
  /** The last load hasn't failed, so times for another place are on their way. */
  isNewest: boolean;
};

export function PlaceAndDate({ home, prayerDay: { place, hijri, date }, isNewest }: Props) {
  const { themeColor } = useEdition();
  const isMoving = useLate(useAppSelector(state => chosenPlace(state).spot !== place.spot) && isNewest);
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        aria-label={place.name}
        aria-busy={isMoving}
        onPress={() => navigate('SetLocationScreen', { isNovaren: true })}
        style={({ pressed }) => [styles.part, pressed && styles.pressed]}
      >
        {isMoving ? (
          <ActivityIndicator size="small" color={themeColor} style={styles.moving} />
        ) : (
          <Icon name="map-marker-outline" size={24} color={themeColor} />
        )}
        <Text numberOfLines={2} style={[styles.place, { color: themeColor }]}>
          {place.name}
        </Text>
      </Pressable>
      {home.subAppLogo && <SubAppLogo />}
      <View style={[styles.part, styles.end]}>
        <View style={styles.dates}>
          <Text numberOfLines={1} style={[styles.hijri, { color: themeColor }]}>
            {hijriText(hijri, home.hijriMonthInWords)}
          </Text>
          <Text numberOfLines={1} style={styles.date}>
            {date}
          </Text>
        </View>
        <Icon name="calendar-month-outline" size={24} color={themeColor} />
      </View>
    </View>
  );
}

/** The logo of the user's sub-app. If there is none, its place stays empty. */
function SubAppLogo() {
  const { selectedVariantImage, selectedVariantAltImage, appName } = useEdition();
  const logo = selectedVariantImage || selectedVariantAltImage;
  return (
    <View style={styles.middle}>
      {logo ? <Image source={logo} style={styles.logo} resizeMode="contain" alt={appName} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.m, minHeight: 48 },
  part: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  middle: { flex: 0.5, alignItems: 'center' },
  end: { justifyContent: 'flex-end' },
  pressed: { opacity: 0.6 },
  moving: { width: 24 },
  place: { ...type.label, fontWeight: '600', flexShrink: 1 },
  dates: { flexShrink: 1, alignItems: 'flex-end' },
  hijri: { ...type.label, fontWeight: '600' },
  date: { ...type.small, color: color.muted },
  logo: { width: 50, height: 50 },
});
