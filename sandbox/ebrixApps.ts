import { editions } from '../src/config/editions.ts';

/** The apps inside the ebrix edition; `appName` takes the place of the edition's own in every request. */
export const ebrixApps = [
  { appName: 'ebrixnusa', name: 'EBRIX Nusa', badge: 'N' },
  { appName: 'ebrixkarya', name: 'EBRIX Karya', badge: 'K' },
  { appName: 'ebrixbakti', name: 'EBRIX Bakti', badge: 'B' },
];

/** Every name by which an app may call itself in the header `appName`. */
export const appNames = [
  ...Object.values(editions).map(({ variant }) => variant),
  ...ebrixApps.map(app => app.appName),
];
