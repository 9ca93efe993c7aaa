import { useSyncExternalStore } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { type EditionName, type EditionRow, editions, findEdition } from './editions.ts';
import { readable } from './ink';
import { logos } from './logos';
import { settings } from './settings';

/** A picture; an empty text if the edition has none. */
type Picture = ImageSourcePropType | '';

export type Edition = Omit<EditionRow, 'store'> & {
  textColor: string;
  backgroundImg: string;
  dotColor: string;
  brandMoto: string;
  logoImage: Picture;
  altLogo: Picture;
  inviteURlAndroid: string;
  inviteURlIos: string;
  /** The logos of the chosen sub-app; only the ebrix edition has them. */
  selectedVariantImage?: Picture;
  selectedVariantAltImage?: Picture;
};

/** The service's data about a sub-app of the ebrix edition. */
export type VariantDetails = { appName?: string; name?: string; logo?: string; altLogo?: string };

const nothing = {
  FLAVOR: '',
  variant: '',
  build: '',
  appName: '',
  notificationTemplate: '',
  statusBarColor: '',
  lightGradientColor: '',
  themeColor: '',
  themeComp: '',
  splashColor: '',
};

const shared = { textColor: 'white', backgroundImg: '', dotColor: 'red', brandMoto: '' };

function recordOf(name: EditionName): Edition {
  const { store, ...row }: EditionRow = editions[name];
  const { image, alt } = logos[name];
  const themeColor = readable(row.themeColor);
  const storeVariant = (which?: 'own' | 'novaren') => (which === 'own' ? row.variant : which);
  const android = storeVariant(store?.android);
  const ios = storeVariant(store?.ios);
  return {
    ...shared,
    ...row,
    themeColor,
    // The lighter end of a gradient is darkened towards its other end, which keeps its colour strong.
    lightGradientColor: readable(row.lightGradientColor, themeColor),
    statusBarColor: readable(row.statusBarColor),
    logoImage: image,
    altLogo: alt ?? '',
    inviteURlAndroid: android ? `${settings.storeLinks.android}?id=com.kavela.${android}&hl=en` : '',
    inviteURlIos: ios ? `${settings.storeLinks.ios}/${ios}/id${settings.storeLinks.iosIds[ios] ?? ''}` : '',
    ...(name === 'ebrix' && { selectedVariantImage: alt ?? '', selectedVariantAltImage: image }),
  };
}

const chosen = findEdition(settings);

/** The current edition. A build whose settings name none gets a record of empty texts. */
let current: Edition = chosen
  ? recordOf(chosen)
  : { ...shared, ...nothing, logoImage: '', altLogo: '', inviteURlAndroid: '', inviteURlIos: '' };
const listeners = new Set<() => void>();

/** The edition's own variant, even while it runs as a sub-app. */
export const ownVariant = current.variant;

/** The current edition. Components use `useEdition()` instead, which redraws them when it changes. */
export const edition = () => current;

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export const useEdition = () => useSyncExternalStore(subscribe, edition, edition);

const picture = (address?: string): Picture => (address ? { uri: address } : '');

/** Turns the ebrix edition into one of its sub-apps, or back. Other editions have none and stay as they are. */
export function changeAppVariant({ appName = '', name, logo, altLogo }: VariantDetails) {
  if (chosen !== 'ebrix') return;
  const own = recordOf(chosen);
  const subApp = {
    variant: appName,
    selectedVariantImage: picture(logo),
    selectedVariantAltImage: picture(altLogo),
    appName: name || own.appName,
  };
  // Users without a sub-app, such as guests, see the edition's own logos.
  current = appName === own.variant ? own : { ...own, ...subApp };
  for (const listener of listeners) listener();
}
