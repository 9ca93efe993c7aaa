export type Permission =
  | 'camera'
  | 'contacts'
  /** The place where the phone is, be it only about. */
  | 'location'
  /** The very place: without it Android tells of no beacons. */
  | 'preciseLocation'
  /** Looking for devices nearby. */
  | 'bluetooth'
  | 'storage'
  | 'microphone'
  | 'photos'
  | 'notifications'
  /** Alarms that ring at their minute. Without it they may come late. */
  | 'exactAlarms';

/** `never`: the system doesn't ask the user any more; only its settings can change the answer. */
export type PermissionAnswer = 'granted' | 'denied' | 'never';

/** Why the app asks, for a user who has refused before. */
export type Reason = { title: string; message: string };
