export type Permission =
  | 'camera'
  | 'contacts'
  /** The phone's position, exact or not. */
  | 'location'
  /** The exact position, without which Android reports no beacons. */
  | 'preciseLocation'
  /** Looking for devices nearby. */
  | 'bluetooth'
  | 'storage'
  | 'microphone'
  | 'photos'
  | 'notifications'
  /** Alarms that ring at the right minute. Without it they may be late. */
  | 'exactAlarms';

/** `never`: the system no longer asks the user; only its settings can change the answer. */
export type PermissionAnswer = 'granted' | 'denied' | 'never';

/** The reason for a user who has refused before. */
export type Reason = { title: string; message: string };
