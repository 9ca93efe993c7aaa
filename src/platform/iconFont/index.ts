import { loadAsync } from 'expo-font';

/** Loads the app's icon font, "icons". Texts that are drawn before it is there keep their wrong signs. */
export const iconFont: Promise<void> = loadAsync({ icons: require('@/resource/fonts/icons.ttf') }).catch(error =>
  console.warn('The icons are missing', error),
);
