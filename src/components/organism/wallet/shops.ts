import type { ImageSourcePropType } from 'react-native';

/** The chains whose cash desks take money for the wallet, and pay money out from it. */
export const shops = {
  Alfamart: require('@/resource/images/shops/alfamart.png'),
  Alfamidi: require('@/resource/images/shops/alfamidi.png'),
  AlfaExpress: require('@/resource/images/shops/alfaExpress.png'),
  'Dan+Dan': require('@/resource/images/shops/danDan.png'),
  Lawson: require('@/resource/images/shops/lawson.png'),
} satisfies Record<string, ImageSourcePropType>;
