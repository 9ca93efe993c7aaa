import { Camera } from 'expo-camera';
import { requestPermissionsAsync as askForContacts } from 'expo-contacts';
import { requestForegroundPermissionsAsync } from 'expo-location';
import { requestPermissionsAsync as askForPhotos } from 'expo-media-library';
import {
  requestPermissionsAsync as askForNotifications,
  getExactAlarmPermissionsAsync,
  requestExactAlarmPermissionsAsync,
} from 'expo-notifications';
import { type Permission as AndroidPermission, Linking, PermissionsAndroid, Platform } from 'react-native';
import { onAppState } from '@/platform/appState';
import { words } from '@/platform/locale/words';
import { alert } from '@/platform/notices';
import type { Permission, PermissionAnswer, Reason } from './permission';

export type { Permission, PermissionAnswer, Reason } from './permission';

const { PERMISSIONS } = PermissionsAndroid;

type SystemAnswer = { granted: boolean; canAskAgain: boolean };

const granted = async (): Promise<SystemAnswer> => ({ granted: true, canAskAgain: false });

/** The system asks for these on a page of its settings that gives no reason. So the reason comes first. */
async function askForExactAlarms(reason?: Reason): Promise<SystemAnswer> {
  const now = await getExactAlarmPermissionsAsync();
  if (now.granted) return now;
  const goesOn = await new Promise<boolean>(answer =>
    alert(reason?.title ?? '', reason?.message, [
      { text: words().close, style: 'cancel', onPress: () => answer(false) },
      { text: 'OK', onPress: () => answer(true) },
    ]),
  );
  return goesOn ? requestExactAlarmPermissionsAsync() : now;
}

async function askForPreciseLocation(): Promise<SystemAnswer> {
  const { granted, canAskAgain, android } = await requestForegroundPermissionsAsync();
  return { granted: granted && (!android || android.accuracy === 'fine'), canAskAgain };
}

/** Older Android phones guard it with the position; an iPhone asks by itself, the first time it is used. */
async function askForNearbyDevices(): Promise<SystemAnswer> {
  if (Platform.OS !== 'android' || Platform.Version < 31) return granted();
  const answers = Object.values(
    await PermissionsAndroid.requestMultiple([PERMISSIONS.BLUETOOTH_SCAN, PERMISSIONS.BLUETOOTH_CONNECT]),
  );
  return {
    granted: answers.every(answer => answer === 'granted'),
    canAskAgain: !answers.includes('never_ask_again'),
  };
}

const requests: Record<Permission, (reason?: Reason) => Promise<SystemAnswer>> = {
  camera: () => Camera.requestCameraPermissionsAsync(),
  contacts: () => askForContacts(),
  location: () => requestForegroundPermissionsAsync(),
  preciseLocation: askForPreciseLocation,
  bluetooth: askForNearbyDevices,
  microphone: () => Camera.requestMicrophonePermissionsAsync(),
  photos: () => askForPhotos(false, ['photo', 'video']),
  notifications: () => askForNotifications({ ios: { allowAlert: true, allowBadge: true, allowSound: true } }),
  exactAlarms: askForExactAlarms,
  // Only old Android phones guard their shared folders; see below.
  storage: granted,
};

/** Android can explain itself before it asks again, so these are asked with the reason. */
const androidPermissions: Partial<Record<Permission, AndroidPermission>> = {
  camera: PERMISSIONS.CAMERA,
  contacts: PERMISSIONS.READ_CONTACTS,
  microphone: PERMISSIONS.RECORD_AUDIO,
  // From Android 10 on, an app puts its files into the shared folders without being allowed to.
  ...(Platform.OS === 'android' && Platform.Version < 29 && { storage: PERMISSIONS.WRITE_EXTERNAL_STORAGE }),
};

export async function askPermission(permission: Permission, reason?: Reason): Promise<PermissionAnswer> {
  const name = androidPermissions[permission];
  if (Platform.OS === 'android' && name) {
    const answer = await PermissionsAndroid.request(name, reason && { ...reason, buttonPositive: 'OK' });
    return answer === 'never_ask_again' ? 'never' : answer;
  }
  const answer = await requests[permission](reason);
  if (answer.granted) return 'granted';
  return answer.canAskAgain ? 'denied' : 'never';
}

/** Opens the app's page in the phone's settings; done when the user is back. */
export async function openSettings(): Promise<void> {
  await Linking.openSettings();
  await new Promise<void>(back => {
    const stop = onAppState(state => {
      if (state !== 'active') return;
      stop();
      back();
    });
  });
}
