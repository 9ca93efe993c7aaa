/** `other`: the phone has none, or it is on its way to another state. */
export type BluetoothState = 'on' | 'off' | 'other';
