import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { Platform } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

export const os: 'android' | 'ios' = Platform.OS === 'ios' ? 'ios' : 'android';
export const isAndroid = os === 'android';
export const isIOS = os === 'ios';

/** In points: a higher status bar means that the screen has a notch. */
export const isNotch = (initialWindowMetrics?.insets.top ?? 0) > 24;

/** Whether animations can run apart from the app's own thread. */
export const hasNativeDriver: boolean = true;

/** The system's own font, by the name that texts ask for. */
export const textFont: string | undefined = isAndroid ? 'Roboto-Regular' : undefined;

export const deviceInfo = {
  model: Device.modelName ?? '',
  systemVersion: Device.osVersion ?? '',
  applicationId: Application.applicationId ?? '',
  appVersion: Application.nativeApplicationVersion ?? '',
  /** Grows with each build. */
  build: Number(Application.nativeBuildVersion) || 0,
};
