/** The apps inside the ebrix edition; `appName` takes the place of the edition's own in every request. */
export const ebrixApps = [
  { appName: 'ebrixnusa', name: 'EBRIX Nusa', logo: 'ebrixNusa.png', altLogo: 'ebrixNusaAlt.png' },
  { appName: 'ebrixkarya', name: 'EBRIX Karya', logo: 'ebrixKarya.png', altLogo: 'ebrixKaryaAlt.png' },
  { appName: 'ebrixbakti', name: 'EBRIX Bakti', logo: 'ebrixBakti.png', altLogo: 'ebrixBaktiAlt.png' },
];
