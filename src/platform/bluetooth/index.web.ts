import { phone } from '@/platform/device/phone';
import { bluetoothChanged, setBluetooth } from '@/platform/device/radio';
import { isIOS } from '@/platform/os';
import type { BluetoothState } from './state';

export type { BluetoothState } from './state';

export const bluetoothState = async (): Promise<BluetoothState> => phone.bluetooth.get();

export const onBluetooth = (listener: (state: BluetoothState) => void): (() => void) =>
  bluetoothChanged.listen(listener);

/** The user of the simulated Android phone says yes; on an iPhone they have to do it themselves. */
export async function askForBluetooth(): Promise<void> {
  if (!isIOS) setBluetooth('on');
}
