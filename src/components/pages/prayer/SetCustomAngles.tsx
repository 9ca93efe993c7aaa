/*
 * Offers the same list of angles for Fajr and for Isha, in half degrees, and stores a choice as
 * soon as it is made. The list has 30 steps, so it ends at 9 + 29 / 2 = 23.5.
 */
import { View } from 'react-native';
import { Choice } from '@/components/organism/Choice';
import { ListRow } from '@/components/organism/ListRow';
import { setFajrAngle, setIshaAngle } from '@/store/preferences';
import { useAppDispatch, useAppSelector } from '@/store/store';

/** The sun's angle below the horizon, from 9° to 23.5°. */
const angles = Array.from({ length: 30 }, (_, step) => 9 + step / 2).map(value => ({ value, label: `${value}°` }));

/**
 * In each row `field` and `set` must belong to the same preference, or a choice would change the
 * other angle. `as const` keeps the field names literal, so they can index the preferences.
 */
const rows = [
  { title: 'Fajr', field: 'fajrAngle', set: setFajrAngle },
  { title: 'Isha', field: 'ishaAngle', set: setIshaAngle },
] as const;

/** Chooses the sun's angles at which Fajr and Isha begin. */
export function SetCustomAngles() {
  const dispatch = useAppDispatch();
  const preferences = useAppSelector(state => state.prefrences);
  return (
    <View>
      {rows.map(({ title, field, set }) => (
        <Choice
          key={field}
          label={title}
          options={angles}
          value={preferences[field]}
          onChoose={angle => dispatch(set(angle))}
        >
          {(chosen, open) => <ListRow title={title} subtitle={chosen} onPress={open} />}
        </Choice>
      ))}
    </View>
  );
}
