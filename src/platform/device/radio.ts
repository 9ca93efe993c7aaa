import { emitter } from '../emitter';
import { phone } from './phone';

type Switch = 'on' | 'off';

export const bluetoothChanged = emitter<Switch>();

/** The ids that the simulated phone sends. */
export const sentIds = new Set<{ uuid: string }>();

/** The id that others hear from the phone; empty while its Bluetooth is off. */
export const onAir = (): string => (phone.bluetooth.get() === 'on' ? ([...sentIds].at(-1)?.uuid ?? '') : '');

export function setBluetooth(state: Switch) {
  if (phone.bluetooth.get() === state) return;
  phone.bluetooth.set(state);
  bluetoothChanged.send(state);
}
