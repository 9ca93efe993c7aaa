import { emitter } from '@/platform/emitter';

/** Somebody has signed in, and sees the app. */
export const signedIn = emitter();
