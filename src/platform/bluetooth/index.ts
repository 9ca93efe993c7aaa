/*
 * Reads, watches and asks for the phone's Bluetooth through one shared BleManager, which is
 * started on first use.
 */
import { Linking } from 'react-native';
import BleManager from 'react-native-ble-manager';
import { isIOS } from '@/platform/os';
import type { BluetoothState } from './state';

export type { BluetoothState } from './state';

/**
 * Holds the promise and not a flag, so calls that come while the manager is still starting wait
 * for the same start.
 */
let started: Promise<void> | undefined;
const start = () => {
  started ??= BleManager.start({ showAlert: false });
  return started;
};

const read = (state: string): BluetoothState => (state === 'on' || state === 'off' ? state : 'other');

export async function bluetoothState(): Promise<BluetoothState> {
  await start();
  return read(await BleManager.checkState());
}

export function onBluetooth(listener: (state: BluetoothState) => void): () => void {
  // Not awaited, so that the listener is in place at once and the function can return its way to
  // unsubscribe.
  void start().catch(() => undefined);
  const listening = BleManager.onDidUpdateState(({ state }) => listener(read(state)));
  return () => listening.remove();
}

/** Android asks its user. An iPhone leads to the app's own settings: no app may open the page for Bluetooth. */
export async function askForBluetooth(): Promise<void> {
  if (isIOS) return Linking.openSettings();
  await start();
  // A refusal is swallowed, so this resolving doesn't mean that Bluetooth is on. Callers learn
  // that from bluetoothState or onBluetooth.
  await BleManager.enableBluetooth().catch(() => undefined);
}
