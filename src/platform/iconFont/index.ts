import { loadAsync } from 'expo-font';

/** The app's icon font is called "icons". A text that is drawn before it is there keeps its wrong signs. */
export const iconFont: Promise<void> = loadAsync({ icons: require('@/resource/fonts/icons.ttf') }).catch(error =>
  console.warn('The icons are missing', error),
);
