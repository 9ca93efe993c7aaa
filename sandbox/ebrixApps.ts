import { editions } from '../src/config/editions.ts';

/** The sub-apps of the ebrix edition; in requests, `appName` replaces the edition's own. */
export const ebrixApps = [
  { appName: 'ebrixnusa', name: 'EBRIX Nusa', badge: 'N' },
  { appName: 'ebrixkarya', name: 'EBRIX Karya', badge: 'K' },
  { appName: 'ebrixbakti', name: 'EBRIX Bakti', badge: 'B' },
];

/** All values of the header `appName`. */
export const appNames = [
  ...Object.values(editions).map(({ variant }) => variant),
  ...ebrixApps.map(app => app.appName),
];
