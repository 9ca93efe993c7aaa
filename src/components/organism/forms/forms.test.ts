/*
 * Tests the helpers for areas and typed numbers, and how a form marks its entries, without drawing
 * a component. The area tests share one small tree and build what they expect from ids alone.
 */
import { type Area, type AreaPlace, noArea, placesToChoose, stillKnown, withPlace } from './areas';
import { Form, required } from './Form';
import { measure, wholeNumber } from './numbers';

/**
 * Names are derived from ids here and in `area`, so both must keep the same pattern: id 11 is
 * called N11.
 */
const place = (id: string, ...places: AreaPlace[]): AreaPlace => ({ id, name: `N${id}`, places });
const places = [place('1', place('11', place('111'), place('112'))), place('2', place('21', place('211')))];
const area = (provId: string, kotaId = '', receiver_area_code = ''): Area => ({
  ...noArea,
  ...(provId && { provId, provinsi: `N${provId}` }),
  ...(kotaId && { kotaId, kota: `N${kotaId}` }),
  ...(receiver_area_code && { receiver_area_code, kecamatan: `N${receiver_area_code}` }),
});

test('province, city and sub-district always fit each other', () => {
  const home = area('1', '11', '112');
  expect(placesToChoose(places, home).map(each => each.map(({ id }) => id))).toEqual([
    ['1', '2'],
    ['11'],
    ['111', '112'],
  ]);
  expect(withPlace(home, 0, place('2'))).toEqual(area('2'));
  // An empty choice at the city level clears the city and the sub-district, while the province
  // stays.
  expect(withPlace(home, 1, { id: '', name: '' })).toEqual(area('1'));
  expect(withPlace(home, 2, place('111'))).toEqual(area('1', '11', '111'));
});

// Sub-district 112 is still in the tree each time, yet it is dropped once a level above it is
// missing.
test.each([
  ['as it was', area('1', '11', '112'), area('1', '11', '112')],
  ['without a city that has gone', area('1', '19', '112'), area('1')],
  ['without a province that has gone', area('9', '11', '112'), noArea],
])('an area from before is preset %s', (_what, before, preset) => expect(stillKnown(places, before)).toEqual(preset));

test('the first entry that is missing is marked until it changes, each time anew', () => {
  const form = new Form({ name: 'Siti', street: '', city: '' });
  const check = () => form.check((['name', 'street', 'city'] as const).map(field => required(field, 'Fill in all')));
  expect([check(), form.markOf('street'), form.markOf('city')]).toEqual(['Fill in all', 1, 0]);
  // Nothing was typed in between, but the count rises from 1 to 2, which lets `Marked` scroll to
  // the field again.
  check();
  expect(form.markOf('street')).toBe(2);
  form.put('street', 'Jl. Dago');
  expect(form.markOf('street')).toBe(0);
  form.set({ city: 'Bandung' });
  expect(check()).toBeUndefined();
});

test.each([
  ['15.000', '15000', undefined],
  ['1,200,000', '1200000', undefined],
  ['85000', '85000', '85000'],
  [' 5 ', ' 5 ', ' 5 '],
  ['0,5', undefined, '0.5'],
  ['2.5', undefined, '2.5'],
  ['0', undefined, undefined],
  ['-3', undefined, undefined],
  ['abc', undefined, undefined],
  ['1e3', undefined, undefined],
  ['', undefined, undefined],
  ['1234567890123', undefined, undefined],
])('"%s" is the whole number %s', (typed, amount, size) => {
  expect(wholeNumber(typed)).toBe(amount);
  // The row of "15.000" names no size, because `measure` reads it as 15 and not as fifteen
  // thousand.
  if (size) expect(measure(typed)).toBe(size);
  else if (!amount) expect(measure(typed)).toBeUndefined();
});
