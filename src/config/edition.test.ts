/*
 * Turns the ebrix edition into a sub-app and back, and compares the records.
 */
import { changeAppVariant, edition } from './edition';
import { logos } from './logos';

// The edition is chosen once, when its module loads, so the flavour must be replaced before that;
// Jest lifts this call above the imports.
jest.mock('./settings', () => {
  const { settings } = jest.requireActual('./settings');
  return { settings: { ...settings, FLAVOR: 'ebrix' } };
});

test("a sub-app brings its own marks, and the edition's return with the edition", () => {
  const own = edition();
  expect(own).toMatchObject({ variant: 'ebrix', appName: 'EBRIX', selectedVariantImage: logos.ebrix.alt });
  changeAppVariant({ appName: 'ebrixnusa', name: 'EBRIX Nusa', altLogo: 'nusa.png' });
  expect(edition()).toMatchObject({
    variant: 'ebrixnusa',
    build: 'ebrix',
    appName: 'EBRIX Nusa',
    selectedVariantImage: '',
    selectedVariantAltImage: { uri: 'nusa.png' },
  });
  // The edition's own variant as `appName` is what leads back.
  changeAppVariant({ appName: 'ebrix' });
  expect(edition()).toEqual(own);
});
