import { Platform } from 'react-native';

/** Whether the app can write into the phone's shared folders by path: Android 10 is the only one that forbids it. */
export const writesShared = Platform.OS === 'android' && Platform.Version !== 29;
