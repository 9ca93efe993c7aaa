export type Permission = 'camera' | 'contacts' | 'location' | 'storage' | 'microphone' | 'photos' | 'notifications';

/** `never`: the system doesn't ask the user any more; only its settings can change the answer. */
export type Answer = 'granted' | 'denied' | 'never';

/** Why the app asks, for a user who has refused before. */
export type Reason = { title: string; message: string };
