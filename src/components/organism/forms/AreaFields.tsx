/*
 * Draws a labelled choice for each area level over one shared form. The parent listens to the two
 * upper ids, since the places on offer are worked out from them, while each field listens to its
 * own entry and writes the choice back.
 */
import { View } from 'react-native';
import { Choice } from '@/components/organism/Choice';
import { FieldLabel } from '@/components/organism/FieldLabel';
import { space } from '@/config/theme';
import { type Area, type AreaPlace, areaLevels, placesToChoose, withPlace } from './areas';
import type { Form } from './Form';
import { Marked } from './Marked';
import { useEntry } from './useForm';

type Props = { form: Form<Area>; places: readonly AreaPlace[] };

/** Province, city and sub-district: each offers what lies in the one before, so they always fit each other. */
export function AreaFields({ form, places }: Props) {
  const provId = useEntry(form, 'provId').value;
  const kotaId = useEntry(form, 'kotaId').value;
  const choices = placesToChoose(places, { provId, kotaId });
  return areaLevels.map(({ id }, level) => (
    <AreaField key={id} form={form} level={level} places={choices[level] ?? []} />
  ));
}

function AreaField({ form, level, places }: Props & { level: number }) {
  const { id, label } = areaLevels[level] ?? areaLevels[0];
  const { value, mark } = useEntry(form, id);
  const choose = (wanted: string) => {
    // The empty option matches no place, so an empty one is passed on and the level can be
    // cleared.
    const place = places.find(each => each.id === wanted) ?? { id: '', name: '' };
    // One `set` stores the whole result, so listeners are told once and never see a half-changed
    // area.
    form.set(withPlace(form.values(), level, place));
  };
  const options = [{ value: '', label }, ...places.map(place => ({ value: place.id, label: place.name }))];
  return (
    <Marked mark={mark}>
      <View style={{ gap: space.xs }}>
        <FieldLabel label={label} />
        <Choice label={label} placeholder={label} options={options} value={value} onChoose={choose} error={mark > 0} />
      </View>
    </Marked>
  );
}
