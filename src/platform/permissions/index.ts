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

/**
 * Asks for exact alarms. The system does so on a page of its settings that gives no reason, so the app gives one first.
 */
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

/**
 * Older Android phones protect nearby devices with the position permission; an iPhone asks by itself at the first use.
 */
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
  // Needed only on old Android phones; see below.
  storage: granted,
};

/** Permissions that Android can ask for again with a reason. */
const androidPermissions: Partial<Record<Permission, AndroidPermission>> = {
  camera: PERMISSIONS.CAMERA,
  contacts: PERMISSIONS.READ_CONTACTS,
  microphone: PERMISSIONS.RECORD_AUDIO,
  // From Android 10 on, an app needs no permission to save into the shared folders.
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

/** Opens the app's page in the phone's settings; ends when the user is back. */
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
