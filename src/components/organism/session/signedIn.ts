import { emitter } from '@/platform/emitter';

/** Sent when somebody has signed in and sees the app. */
export const signedIn = emitter();
