/*
 * Lists the conventions for computing prayer times and stores the code of the tapped one, which in
 * turn decides the checked row. The entry for the user's own angles also shows the two stored
 * angles and leads on to the page that changes them.
 */
import { ScrollView } from 'react-native';
import { ListRow } from '@/components/organism/ListRow';
import { prayerConventions } from '@/components/organism/prayer/prayerConventions';
import { space } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { setPrayerMethod } from '@/store/preferences';
import { useAppDispatch, useAppSelector } from '@/store/store';

/** The service's code for the user's own angles, in place of an authority's. */
const OWN_ANGLES = 99;

export function PrayerTimeConventions() {
  const dispatch = useAppDispatch();
  const { prayerMethod, fajrAngle, ishaAngle } = useAppSelector(state => state.prefrences);

  const choose = (code: number) => {
    // This code is stored as well, so the own angles become the method even if the user leaves the
    // next page without changing them.
    if (code === OWN_ANGLES) openPage('SetCustomAngles');
    dispatch(setPrayerMethod(code));
  };
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: space.xl }}>
      {prayerConventions.map(({ name, code }) => (
        <ListRow
          key={code}
          title={name}
          subtitle={code === OWN_ANGLES ? `${fajrAngle}°/${ishaAngle}°` : undefined}
          checked={code === prayerMethod}
          isMark
          onPress={() => choose(code)}
        />
      ))}
    </ScrollView>
  );
}
